/*
 * Shows the player's settings and says when a change has to wait for the next beat. Values are
 * read from the stored preferences and the playback state, and presses go to the playback actions,
 * so the rows show what was stored and not what was pressed. Only changes to duration and BPM are
 * also noted in changedAt, which the notice depends on.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  changePace,
  PlaybackState,
  playbackActions,
  toggleHalfTime,
  usePlayback,
} from '@/components/playback'
import { HalfTimeField } from '@/components/playMenu'
import { LoopbackControl, Section, SettingRow, SettingsPage, ValueText } from '@/components/settings'
import {
  italicFace,
  radii,
  type ScreenProps,
  spacing,
  TapAnywhere,
  type TextInput,
  ThemedTextV2,
  useDesignTokens,
  usePlayerSize,
  usePreference,
} from '@/design'
import { RepeatMode } from '@/playback'

/**
 * Keyed by the stored value. One that is not listed gives undefined, and the row then falls back
 * to its usual text.
 */
const DURATIONS: Record<string, string> = { '16': '16 Bars', '32': '32 Bars', '64': '64 Bars' }
const PACES: Record<string, string> = { double: 'Double Time', half: '1/2 Time' }

/**
 * A missing text stands for the default: '16' is looked up as '16 Bars' and shown in the accent
 * tint, while an unlisted value shows 'Full Song' without a tint.
 */
const chosen = (text: string | undefined, usual: string) => (
  <ValueText tint={text ? 'cta' : undefined}>{text ?? usual}</ValueText>
)

/** How beats are played outside of games. */
export function BeatSettingsScreen({ navigation }: ScreenProps<'BeatSettings'>) {
  usePlayerSize('mini')
  const { status } = useDesignTokens()
  // Lets a tap anywhere on the threshold row put the cursor into its small number field.
  const threshold = useRef<TextInput>(null)
  const beatId = usePlayback(state => state.currentTrack?.beatId)
  /** The beat that was playing when something was changed, for as long as it plays. */
  const [changedAt, setChangedAt] = useState<string>()
  // Drops the note as soon as another beat plays: noted at A001, it stays through other updates of
  // A001 and becomes undefined with A002. The inner beatId is the noted one, not the one of the
  // render. The updater form is needed because the effect runs once and would otherwise see the
  // first value for good. What subscribe returns becomes the effect's cleanup.
  useEffect(
    () =>
      // Also while the queue lies on top.
      PlaybackState.subscribe(({ currentTrack }) =>
        setChangedAt(beatId => (beatId === currentTrack?.beatId ? beatId : undefined)),
      ),
    [],
  )
  // Wraps an action so that its press also brings up the notice. With no beat playing, beatId is
  // undefined and no notice appears, since there is nothing to wait for.
  const noticing = (change: () => Promise<void>) => () => {
    setChangedAt(beatId)
    // Not awaited, so the notice does not depend on how long the change takes.
    void change()
  }
  // Builds the object form of a row's trailing part. The const keeps `kind` a literal type instead
  // of any string.
  const toggle = (value: boolean, onValueChange: () => void) => ({
    kind: 'toggle' as const,
    value,
    onValueChange,
  })

  const duration = usePreference('playback', 'beatDuration')
  const pace = usePreference('playback', 'beatSpeed')
  const skipIntro = usePreference('playback', 'skipIntro')
  const halfTime = usePreference('playback', 'autoHalfTime')
  // Counts as on until it is turned off: a value that was never stored is undefined, which is not
  // false.
  const autoplay = usePreference('playback', 'autoplay') !== false
  const shuffles = usePlayback(state => state.shuffleEnabled)
  // On means repeating the one beat. Any other mode shows as off, and switching off sets
  // RepeatMode.ALL.
  const repeats = usePlayback(state => state.repeatMode === RepeatMode.ONE)
  return (
    <SettingsPage title="Player Settings">
      <Section title="Loopback">
        <LoopbackControl />
      </Section>
      <Section title="Duration & BPM">
        {changedAt !== undefined && (
          <ThemedTextV2 role="status" style={[styles.notice, { color: status.warning }]}>
            Settings will apply when next beat starts.
          </ThemedTextV2>
        )}
        <SettingRow
          label="Skip Intro"
          description="Start 2 bars before the drop"
          trailing={toggle(skipIntro, noticing(playbackActions.toggleSkipIntro))}
        />
        <SettingRow
          label="Beat Duration"
          description="How long to play after the drop"
          trailing={chosen(DURATIONS[duration], 'Full Song')}
          onPress={noticing(playbackActions.cycleBeatDuration)}
        />
        <SettingRow
          label="BPM Pace"
          description="Perceived tempo for beat counting"
          trailing={chosen(PACES[pace], 'Normal')}
          onPress={noticing(changePace)}
        />
        <SettingRow
          label="Auto Half-Time"
          description="Play fast BPMs at half speed"
          trailing={toggle(halfTime, noticing(toggleHalfTime))}
        />
        <TapAnywhere onPress={() => threshold.current?.focus()}>
          <SettingRow
            label="Half-Time Threshold"
            description="BPM at or above this will be halved"
            disabled={!halfTime}
            trailing={
              <View style={styles.threshold}>
                <HalfTimeField ref={threshold} disabled={!halfTime} onChange={() => setChangedAt(beatId)} />
              </View>
            }
          />
        </TapAnywhere>
      </Section>
      <Section title="Playback Settings">
        <SettingRow label="Shuffle" trailing={toggle(shuffles, playbackActions.toggleShuffle)} />
        <SettingRow
          label="Autoplay"
          description="Auto-advance to next beat when current ends"
          trailing={toggle(autoplay, () => void playbackActions.toggleAutoplay())}
        />
        <SettingRow
          label="Repeat"
          trailing={toggle(repeats, () =>
            playbackActions.setRepeatMode(repeats ? RepeatMode.ALL : RepeatMode.ONE),
          )}
        />
      </Section>
      <Section title="Queue">
        <SettingRow
          icon="queue"
          label="View Queue"
          description="See and manage the playback queue"
          onPress={() => navigation.navigate('Queue')}
        />
      </Section>
    </SettingsPage>
  )
}

const styles = StyleSheet.create({
  threshold: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  notice: {
    padding: spacing.lg,
    borderRadius: radii.cell,
    backgroundColor: 'rgba(0, 0, 0, 0.5)', // the warning's colour is hard to read on the page's own
    fontFamily: italicFace,
    textAlign: 'center',
  },
})
