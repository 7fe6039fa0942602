/*
 * Draws the row at the top of the home menu, with the streak on the left and the icon buttons on
 * the right. Only the streak is read from the playback state; everything else comes from props,
 * and presses go back to the parent.
 */
import { StyleSheet, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { AppIcon, Control, ThemedTextV2, useDesignTokens } from '@/design'

interface TopBarProps {
  isDesktop: boolean
  /**
   * Announced as the expanded state of the streak, whose press is meant to show the stats.
   */
  showsStats: boolean
  onStreak: () => void
  /**
   * Reached only in the second design and off the desktop; otherwise no help button is drawn.
   */
  onHelp: () => void
  onSettings: () => void
}

/** The streak, and the ways to help and settings, which a desktop has in its sidebar. */
export function TopBar({ isDesktop, showsStats, onStreak, onHelp, onSettings }: TopBarProps) {
  // Used twice: as the number beside the flame, and in the spoken label, where 3 becomes "Day
  // streak: 3".
  const streak = usePlayback(state => state.stats.currentStreak)
  const { name, text } = useDesignTokens()
  return (
    <View style={styles.bar}>
      <Control onPress={onStreak} label={`Day streak: ${streak}`} aria-expanded={showsStats}>
        <ThemedTextV2 font="display" weight="bold" size="xl">
          🔥 {streak}
        </ThemedTextV2>
      </Control>
      {!isDesktop && (
        <View style={styles.buttons}>
          {name === 'v2' && (
            <Control onPress={onHelp} gap={{ x: 22 }}>
              <AppIcon name="help" size={28} color={text.primary} />
              <ThemedTextV2 variant="secondary" size="caption" style={styles.helpLabel}>
                Help
              </ThemedTextV2>
            </Control>
          )}
          <Control onPress={onSettings} label="Settings" gap={{ x: 22 }}>
            <AppIcon name="settings" size={28} color={text.primary} />
          </Control>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 24,
    paddingVertical: 12,
  },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 22 },
  // Hangs below the icons, which stand on one line.
  helpLabel: { position: 'absolute', top: '100%', alignSelf: 'center' },
})
