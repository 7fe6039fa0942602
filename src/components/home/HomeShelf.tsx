/*
 * Draws the bar at the foot of the home menu: a button on either side and the raised play button
 * between them. It holds no state of its own; what is open comes in through props, presses go out
 * through callbacks, and its measured height is reported to the parent.
 */
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  AppIcon,
  Control,
  type IconName,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  useToTheEdges,
  V2Gradient,
} from '@/design'
import { Glow, PlayOrbV2 } from './PlayOrbV2'
import { withHeight } from './withHeight'

/** How far the orb rises above the middle of the shelf. */
const ORB_REACH = 59

interface Props {
  showsStats: boolean
  areToolsOpen: boolean
  /**
   * Attached to the tools button itself, so that the parent can reach that view.
   */
  toolsRef: Ref<View>
  onStats: () => void
  onPlay: () => void
  onTools: () => void
  /**
   * Called with the height including the padding, and again when layout changes it. Heights of 0
   * are filtered out before they get here.
   */
  onHeight: (height: number) => void
}

export function HomeShelf({ showsStats, areToolsOpen, toolsRef, onStats, onPlay, onTools, onHeight }: Props) {
  const ms = useMs()
  const { screen, surface } = useDesignTokens()
  const toTheEdges = useToTheEdges()
  return (
    <View
      style={[
        styles.shelf,
        toTheEdges,
        { borderTopColor: surface.cardBorder, paddingTop: ms(14), paddingBottom: ms(24) },
      ]}
      onLayout={withHeight(onHeight)}
    >
      <V2Gradient css={screen.shelfBackground} style={StyleSheet.absoluteFill} />
      <ShelfButton icon="chart" label="Stats" onPress={onStats} isActive={showsStats} />
      <View style={styles.slot}>
        <View style={[styles.orb, { marginTop: -ms(ORB_REACH) }]}>
          <Glow size={ms(145)} strength={0.32} />
          <Control
            label="Play"
            onPress={onPlay}
            style={({ pressed }) => [styles.round, pressed && styles.pressed]}
          >
            <PlayOrbV2 size={ms(86)} iconSize={48} />
          </Control>
        </View>
      </View>
      <ShelfButton ref={toolsRef} icon="wrench" label="Tools" onPress={onTools} isActive={areToolsOpen} />
    </View>
  )
}

interface ButtonProps {
  icon: IconName
  label: string
  onPress: () => void
  /**
   * Lights the button up and is announced as its expanded state. Left out, it counts as closed.
   */
  isActive?: boolean
  ref?: Ref<View>
}

/**
 * The label is drawn as visible text, so no separate label goes to the control, unlike the play
 * button, which shows just an icon.
 */
function ShelfButton({ icon, label, onPress, isActive = false, ref }: ButtonProps) {
  const { cta, text } = useDesignTokens()
  const color = isActive ? cta.accentBright : text.secondary
  return (
    <View style={styles.slot}>
      {isActive && <Glow size={120} strength={0.1} />}
      <Control ref={ref} onPress={onPress} aria-expanded={isActive} style={styles.button}>
        <AppIcon name={icon} size={31} color={color} />
        <ThemedTextV2 font="display" weight="medium" size="body" style={{ color }}>
          {label}
        </ThemedTextV2>
      </Control>
    </View>
  )
}

/**
 * Three slots with `flex: 1` share the width equally. The orb is positioned absolutely: its slot
 * keeps its third, but the orb adds nothing to the shelf's height, which comes from the side
 * buttons and the padding. Its top edge starts at the slot's middle, and the negative margin then
 * lifts it.
 */
const styles = StyleSheet.create({
  shelf: { flexDirection: 'row', borderTopWidth: 1, zIndex: 2 },
  slot: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  orb: { position: 'absolute', top: '50%', alignItems: 'center', justifyContent: 'center' },
  round: { borderRadius: 999 }, // so is the ring that shows the focus
  pressed: { transform: [{ scale: 0.97 }] },
  button: { alignItems: 'center', gap: 2 },
})
