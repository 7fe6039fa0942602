/*
 * Frames the dictionary as a dialog: a backdrop that closes it, a glowing border, a title bar with
 * a close button and the dictionary's body. Whether it is open belongs to the parent; the
 * backdrop, the button and the overlay's own request all end in onClose. The height is computed
 * from the window on each render, so it follows a rotation or a resize.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import {
  AppIcon,
  Backdrop,
  Control,
  Halo,
  Overlay,
  radii,
  rgbaOf,
  Sheen,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  V2Gradient,
} from '@/design'
import { DictionaryCoreV2 } from './DictionaryCoreV2'

interface Props {
  visible: boolean
  onClose: () => void
  initialWord: string
}

const WIDEST = 720
/** What the dictionary needs, even if it then takes more than its share of a low window. */
const LEAST_HEIGHT = 480
/**
 * Used both in the height's formula and as the centre's vertical padding; the two have to agree
 * for the card to fit a low window.
 */
const MARGIN = 16
/**
 * Five rings that fade outwards ever more gently: the innermost has an alpha of 0.5, the second
 * 0.5 × 0.8^1.8, about 0.33, and the last about 0.03.
 */
const HALO = [2, 6, 10, 14, 18].map((reach, index) => ({ reach, alpha: 0.5 * (1 - index / 5) ** 1.8 }))

/** The dictionary over whatever screen is open. */
export function MagicDictionaryModalV2({ visible, onClose, initialWord }: Props) {
  const { cta, screen, surface, text } = useDesignTokens()
  const window = useWindowDimensions()
  // 59% of the window, but at least 480 where that fits between the margins. A window of 900 gives
  // 531, one of 700 gives 480 instead of 413, and one of 400 gives 368, which is all that the
  // margins leave.
  const height = Math.max(0.59 * window.height, Math.min(LEAST_HEIGHT, window.height - 2 * MARGIN))
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label="Magic Dictionary">
      <Backdrop color={rgbaOf(screen.scrim, 0.9)} onPress={onClose} />
      <View style={[styles.centre, { maxHeight: window.height }]}>
        <View style={[styles.frame, { height }]}>
          <Halo layers={HALO} />
          <View style={[styles.card, { borderColor: cta.accentBright }]}>
            <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
            <Sheen height="18%" />
            <View style={[styles.bar, { borderBottomColor: surface.cardBorder }]}>
              <ThemedTextV2
                role="heading"
                aria-level={1}
                font="display"
                weight="semibold"
                size="lg"
                numberOfLines={1}
              >
                Magic Dictionary
              </ThemedTextV2>
              <Control
                label="Close"
                onPress={onClose}
                style={({ pressed }) => [
                  styles.close,
                  { backgroundColor: rgbaOf(text.primary, pressed ? 0.28 : 0.14) },
                ]}
              >
                <AppIcon name="close" size={16} color={text.primary} />
              </Control>
            </View>
            <View style={styles.body}>
              <DictionaryCoreV2 initialWord={initialWord} contentBottomPadding={8} />
            </View>
          </View>
        </View>
      </View>
    </Overlay>
  )
}

/**
 * The centre lets presses beside the card through to the backdrop, which 'box-none' is for. The
 * card clips its gradient and sheen to the round corners; the halo sits outside it in the frame,
 * where it is not cut off. The bar's side padding keeps a long title clear of the close button.
 */
const styles = StyleSheet.create({
  centre: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: MARGIN,
    pointerEvents: 'box-none',
  },
  frame: { width: '90%', maxWidth: WIDEST, maxHeight: '100%' },
  card: { flex: 1, borderRadius: radii.surface, borderWidth: 1.5, overflow: 'hidden' },
  bar: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 52,
    borderBottomWidth: StyleSheet.hairlineWidth,
    zIndex: 1,
  },
  body: { flex: 1, paddingHorizontal: spacing.xxl },
  close: {
    position: 'absolute',
    right: spacing.lg,
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
