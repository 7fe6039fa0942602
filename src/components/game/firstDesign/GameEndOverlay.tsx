/*
 * Lays a dialog with the ways on over the game that has just ended. The caller's flag opens the
 * overlay and starts the fade, which covers backdrop and card together. A request to close does
 * the same as the menu button.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Backdrop, createMotion, Moving, Overlay, ThemedSurface, ThemedText, useTheme } from '@/design'
import { WaysOn, type WaysOnProps } from './WaysOn'

const FADE_MS = 400

/** The end of a game as a card over the game itself. */
export function GameEndOverlay({ visible, ...ways }: Omit<WaysOnProps, 'backLabel'> & { visible: boolean }) {
  const { colors, spacing } = useTheme()
  const card = {
    padding: spacing['3xl'],
    gap: spacing.lg,
    backgroundColor: colors.chrome.navBarBackgroundLight, // surfaces let the game shine through
  }
  // Begins invisible, so the card does not flash at full strength before the effect has run.
  const [fade] = useState(() => createMotion({ opacity: 0 }))
  // The overlay's own fade is off, and this one replaces it. Hiding resets the opacity at once, so
  // the next opening fades in from 0 again.
  useEffect(() => {
    if (visible) void fade.to({ opacity: 1 }, FADE_MS)
    else fade.set({ opacity: 0 })
  }, [visible, fade])
  return (
    <Overlay visible={visible} fades={false} onRequestClose={ways.backToMenu} role="dialog" label="Good job!">
      <Moving by={fade} style={styles.whole}>
        <Backdrop color={colors.background.overlay} />
        <View style={[styles.centre, { padding: spacing['3xl'] }]}>
          <ThemedSurface style={[styles.card, card]}>
            <ThemedText role="heading" aria-level={2} font="heading" size="3xl" style={styles.title}>
              Good job!
            </ThemedText>
            <WaysOn {...ways} backLabel="Back to Menu" />
          </ThemedSurface>
        </View>
      </Moving>
    </Overlay>
  )
}

/**
 * The centring view covers the whole backdrop, and box-none lets touches beside the card through
 * to it.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  card: { width: '100%', maxWidth: 360 },
  title: { textAlign: 'center' },
})
