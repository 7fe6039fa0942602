import { StyleSheet, View } from 'react-native'
import { changePace, playbackActions, toggleHalfTime } from '@/components/playback'
import { Control, spacing, ThemedTextV2, ToggleV2, useDesignTokens, usePreference } from '@/design'
import { ChoiceButtons } from './ChoiceButtons'
import { HalfTimeThreshold } from './HalfTimeThreshold'
import { SettingRow } from './SettingRow'
import type { PlayMenu } from './usePlayMenu'

const DURATIONS = [
  { value: '8', label: '8 bars' },
  { value: '16', label: '16 bars' },
  { value: '32', label: '32 bars' },
  { value: '64', label: '64 bars' },
  { value: 'full', label: 'Full' },
]
const HALF_TIME_HINT = "Eases the pace on very fast beats by cutting the ball's speed in half."
const PACES: Record<string, string> = { normal: 'Normal', double: '2x Speed', half: '0.5x Speed' }

/** How the beat is played in the next game. */
export function BeatSettings({ menu }: { menu: PlayMenu }) {
  const { name, rhyme } = useDesignTokens()
  const skipIntro = usePreference('playback', 'skipIntro')
  const pace = usePreference('playback', 'beatSpeed')
  const autoHalfTime = usePreference('playback', 'autoHalfTime')
  const toggleIntro = () => void playbackActions.toggleSkipIntro()
  return (
    <View>
      <ThemedTextV2 variant="secondary" weight="semibold" style={styles.caption}>
        Duration
      </ThemedTextV2>
      <ChoiceButtons
        label="Duration"
        options={DURATIONS}
        value={menu.settings.beatDuration}
        onChange={beatDuration => menu.choose({ beatDuration })}
      />
      <View style={styles.rows}>
        <SettingRow label="Skip Intro" onPress={toggleIntro}>
          <ToggleV2 label="Skip Intro" value={skipIntro} onValueChange={toggleIntro} />
        </SettingRow>
        <SettingRow label="Ball Pace" onPress={() => void changePace()}>
          <Control label={`Ball Pace: ${PACES[pace]}`} onPress={() => void changePace()}>
            <ThemedTextV2
              font="display"
              weight="semibold"
              size="md"
              style={pace !== 'normal' && { color: rhyme.green.block }}
            >
              {PACES[pace] ?? PACES.normal}
            </ThemedTextV2>
          </Control>
        </SettingRow>
        <SettingRow
          label="Auto Half-Time"
          hint={name === 'v2' ? HALF_TIME_HINT : undefined}
          onPress={() => void toggleHalfTime()}
        >
          <ToggleV2 label="Auto Half-Time" value={autoHalfTime} onValueChange={() => void toggleHalfTime()} />
        </SettingRow>
        {autoHalfTime && <HalfTimeThreshold />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  caption: { marginBottom: spacing.sm },
  rows: { marginTop: spacing.md },
})
