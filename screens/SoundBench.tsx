/*
 * Offers a button for each playback action and a line of facts about the player. A pressed button
 * hands its function from ACTIONS to perform, which queues it behind the earlier ones. Nothing is
 * returned to the component: the facts come from the playback state and position hooks, so they
 * show what the player reports, not what was asked for.
 */
import { StyleSheet, View } from 'react-native'
import { playbackActions, usePlayback, usePlaybackPosition } from '@/components/playback'
import { PreferencesManager } from '@/core'
import { Control, ThemedTextV2, useDesignTokens } from '@/design'
import {
  BeatDownloadQueueManager,
  DownloadedBeatsManager,
  ensureBundledBeatsOnDisk,
  FALLBACK_BEAT_CATALOG,
  PlaybackManager,
  trackOf,
  withBundledBeats,
} from '@/playback'

/**
 * The volume is read back after it is set, so the stored preference is the one the manager ended
 * up with, even if that differs from the sum.
 */
async function changeVolume(step: number) {
  PlaybackManager.setMasterVolume(PlaybackManager.getMasterVolume() + step)
  await PreferencesManager.setPreference('playback', 'masterVolume', PlaybackManager.getMasterVolume())
}

/**
 * The keys are the button texts and the React keys, and their order here is the order on the page.
 * Functions may return a promise or nothing; perform handles both.
 */
const ACTIONS: Record<string, () => unknown> = {
  async 'Play the beats on the device'() {
    // The bundled beats have to be on disk before the filter asks which beats are downloaded. The
    // queue then starts at its last beat: with five beats that is index 4.
    await ensureBundledBeatsOnDisk()
    const beats = withBundledBeats(FALLBACK_BEAT_CATALOG)
      .filter(({ beatId }) => DownloadedBeatsManager.isDownloaded(beatId))
      .map(beat => trackOf(beat))
    await playbackActions.setQueue(beats, { startIndex: beats.length - 1, autoPlay: true })
  },
  'Download every beat': () => BeatDownloadQueueManager.enqueue(FALLBACK_BEAT_CATALOG),
  'Play or pause': playbackActions.togglePlayPause,
  'Next beat': () => playbackActions.next(),
  'Beat before': playbackActions.smartBack,
  'Back 1 bar': () => playbackActions.seekByBars(-1),
  'Forward 8 bars': () => playbackActions.seekByBars(8),
  Quieter: () => changeVolume(-0.1),
  Louder: () => changeVolume(0.1),
  Shuffle: playbackActions.toggleShuffle,
  Repeat: playbackActions.cycleRepeatMode,
  Length: playbackActions.cycleBeatDuration,
  'Skip the intro': playbackActions.toggleSkipIntro,
  Loopback: playbackActions.toggleLoopback,
  Favourite: () => playbackActions.toggleFavorite(PlaybackManager.getCurrentTrack()?.beatId ?? ''),
}

/**
 * Kept at module level, so the order holds even when the bench is unmounted and mounted again
 * while an action is running.
 */
let lastAction: Promise<unknown> = Promise.resolve()

/** One after another: a pause must not overtake the start before it. */
function perform(action: () => unknown) {
  // The catch turns a failure back into a resolved promise; without it one failed action would
  // keep all later ones from running. An action that has not settled holds back those behind it.
  lastAction = lastAction.then(action).catch(() => {}) // logged by the player
}

/** Plain buttons for everything that plays. */
export function SoundBench() {
  const playback = usePlayback(state => state)
  const { positionMs } = usePlaybackPosition()
  const { surface } = useDesignTokens()
  const { currentTrack, preferences, favoriteBeats } = playback
  // Entries that are undefined or false are filtered out before joining, so without a track its id
  // just drops out. At 12340 ms the position reads "12.3 s", and a master volume of 0.4 reads
  // "volume 40". The dash replaces only a null or undefined bar or beat; a 0 would be shown.
  const facts = [
    playback.playbackState,
    currentTrack?.beatId,
    `bar ${playback.currentBarInt ?? '—'} beat ${playback.currentBeatInt ?? '—'}`,
    `${(positionMs / 1000).toFixed(1)} s`,
    `volume ${Math.round(preferences.playback.masterVolume * 100)}`,
    `length ${preferences.playback.beatDuration}`,
    `repeat ${playback.repeatMode}`,
    playback.shuffleEnabled && 'shuffled',
    playback.loopbackEnabled && 'loopback',
    favoriteBeats.includes(currentTrack?.beatId ?? '') && 'favourite',
  ]
  return (
    <View style={styles.bench}>
      <ThemedTextV2 role="status" size="md">
        {facts.filter(Boolean).join(' · ')}
      </ThemedTextV2>
      {Object.entries(ACTIONS).map(([name, run]) => (
        <Control
          key={name}
          onPress={() => perform(run)}
          style={[styles.button, { backgroundColor: surface.chipInactive }]}
        >
          <ThemedTextV2>{name}</ThemedTextV2>
        </Control>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bench: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingVertical: 12 },
  button: { padding: 12, borderRadius: 12 },
})
