/*
 * Opens a small dialog next to a pressed word, with a button to view that word. The state says
 * whether it is open and holds the word and its anchor, from which placeWordPopup works out
 * position and width. The backdrop, a close request and a resize all lead to onDismiss.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { placeWordPopup, type WordPopupProps } from '@/components/words'
import {
  Backdrop,
  Control,
  Overlay,
  shadowStyle,
  ThemedText,
  useCloseOnResize,
  useLast,
  useTheme,
} from '@/design'

/** Until it has been measured. */
const USUAL_HEIGHT = 84

/**
 * An empty word is displayed as "(empty)", but onViewWord still receives the empty string itself.
 */
export function WordActionPopup({ state, onViewWord, onDismiss }: WordPopupProps) {
  const theme = useTheme()
  const { colors, spacing, borderRadius, borderWidth, shadows } = theme
  const window = useWindowDimensions()
  // Active only while the popup is open, since a resize would leave the anchor's box out of date.
  useCloseOnResize(state !== null, onDismiss)
  // The first placement uses the usual height. Once laid out, the card reports its real height,
  // and a different one places it again: a card of 100 is first placed as if it were 84, then as
  // 100.
  const [height, setHeight] = useState(USUAL_HEIGHT)
  // The content is drawn from the last state while visibility follows the current one, so the
  // overlay still has a word and a place when state turns null. Before the first opening there is
  // nothing to draw.
  const shown = useLast(state)
  if (!shown) return null

  const { word, anchor } = shown
  const { left, top, width } = placeWordPopup({ anchor, height, window, gap: 6 })
  return (
    <Overlay visible={state !== null} onRequestClose={onDismiss} role="dialog" label={word || '(empty)'}>
      <Backdrop color="rgba(0, 0, 0, 0.25)" onPress={onDismiss} />
      <View
        onLayout={event => setHeight(event.nativeEvent.layout.height)}
        style={[
          styles.card,
          shadowStyle(shadows.lg),
          {
            left,
            top,
            width,
            gap: spacing.sm,
            padding: spacing.md,
            borderRadius: borderRadius.lg,
            borderWidth: borderWidth.thin,
            borderColor: colors.border.primary,
            backgroundColor: colors.chrome.playerBackground,
          },
        ]}
      >
        <ThemedText
          verbatim
          variant="muted"
          font="body"
          weight="semibold"
          size="xs"
          numberOfLines={1}
          style={styles.word}
        >
          {word || '(empty)'}
        </ThemedText>
        <Control
          onPress={() => onViewWord(word)}
          style={({ pressed }) => [
            styles.action,
            {
              borderRadius: borderRadius.md,
              backgroundColor: pressed ? colors.background.surfaceElevated : colors.background.surface,
            },
          ]}
        >
          <ThemedText font="body" weight="semibold" size="md">
            <ThemedText aria-hidden>🔍 </ThemedText>
            View word
          </ThemedText>
        </Control>
      </View>
    </Overlay>
  )
}

/**
 * The card must be positioned absolutely for the computed left and top to count from the overlay's
 * corner.
 */
const styles = StyleSheet.create({
  card: { position: 'absolute' },
  word: { textTransform: 'uppercase', textAlign: 'center' },
  action: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
})
