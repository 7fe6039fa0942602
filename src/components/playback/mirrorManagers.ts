/*
 * Gathers the reports of the separate managers into PlaybackState, so that screens need to follow
 * only one record. Playback reports come often and are thinned out before they reach it, while
 * PlaybackPosition gets each of them for finer movement. A change of beat is also passed on to the
 * statistics and the loopback. Each call of the exported function adds a full set of subscriptions
 * and keeps no means of ending them, so it belongs in the start-up, once.
 */
import { Logger, PreferencesManager } from '@/core'
import { FiltersManager, StatsManager } from '@/game'
import { clock } from '@/platform/clock'
import {
  BPMTracker,
  DownloadedBeatsManager,
  FavoritesManager,
  HiddenBeatsManager,
  LoopbackManager,
  LoopManager,
  PlaybackManager,
  type PlaybackUpdate,
  QueueManager,
  type QueueState,
} from '@/playback'
import { PlaybackPosition } from './PlaybackPosition'
import { PlaybackState, TAG } from './PlaybackState'

const TRIGGER_SHOWN_MS = 200
/** Near the end of a beat every report counts. */
const LAST_STRETCH_MS = 2000

/** Every minute of play leaves a sign of life in the log. */
const UPDATES_BETWEEN_SIGNS = 600

/**
 * Kept while no track is loaded, so the same beat coming back after a gap does not count as a
 * change.
 */
let lastBeatId: string | undefined
let updateCount = 0

function mirrorPlayback({ state, track, positionMs, durationMs }: PlaybackUpdate) {
  if (track && track.beatId !== lastBeatId) {
    lastBeatId = track.beatId
    StatsManager.setCurrentBeat(track.beatId ?? null)
    LoopbackManager.onTrackChanged()
  }
  // Comes before the early return below, which would otherwise hold back the finer steps.
  PlaybackPosition.set({ positionMs, durationMs })

  const held = PlaybackState.getState()
  // A beat of 180000 ms is in its last stretch from 178000 on. Without the check for a length
  // above 0, position 0 of an empty player would pass as well, being more than -2000.
  const isLastStretch = durationMs > 0 && positionMs >= durationMs - LAST_STRETCH_MS
  // 12300 and 12900 both fall in second 12, so the later one alone does not replace the record.
  const isSameSecond = Math.floor(positionMs / 1000) === Math.floor(held.positionMs / 1000)
  const isSameState = state === held.playbackState && durationMs === held.durationMs
  // While one beat makes way for another, none is loaded.
  const currentTrack = track ?? (QueueManager.getCurrentTrack() && held.currentTrack)
  // Metadata is compared by reference, so a new object for the same beat counts as a change. With
  // no track on either side, both comparisons hold.
  const isSameTrack =
    currentTrack?.beatId === held.currentTrack?.beatId &&
    currentTrack?.metadata === held.currentTrack?.metadata // the makers may have corrected its timing
  if (isSameSecond && isSameState && isSameTrack && !isLastStretch) return
  // For the same track the held object is passed again, so that screens comparing by reference see
  // no new track.
  PlaybackState.set({
    playbackState: state,
    isPlaying: state === 'PLAYING',
    durationMs,
    positionMs,
    currentTrack: isSameTrack ? held.currentTrack : currentTrack,
  })
}

/** Copies what the managers say into the one record that screens read. */
export function mirrorManagers(): void {
  // Bound because it is called below as a plain function and would otherwise lose its store.
  const set = PlaybackState.set.bind(PlaybackState)
  const mirrorQueue = ({ queue, currentIndex, shuffleEnabled, repeatMode, priorityCount }: QueueState) =>
    set({ queue, currentIndex, shuffleEnabled, repeatMode, priorityCount })
  // The record took its queue when its module was loaded; this brings in what has changed since.
  mirrorQueue(QueueManager.getState())

  PlaybackManager.subscribe(mirrorPlayback)
  QueueManager.subscribe((_, state) => mirrorQueue(state))
  BPMTracker.subscribe(({ bpm, msPerBeat, currentBeat, currentBar, currentBeatInt, currentBarInt }) => {
    if (++updateCount % UPDATES_BETWEEN_SIGNS === 0) {
      const details = { updateCount, bpm, currentBeatInt, currentBarInt }
      Logger.debug(TAG, 'BPM subscription callback fired', details)
    }
    const held = PlaybackState.getState()
    const isSame =
      bpm === held.bpm && currentBeatInt === held.currentBeatInt && currentBarInt === held.currentBarInt
    // The exact beat and bar are not compared, so between two whole beats the record keeps the
    // values of the last change.
    if (!isSame) set({ bpm, msPerBeat, currentBeat, currentBar, currentBeatInt, currentBarInt })
  })
  LoopManager.subscribe((_, { loopEnabled, loopStartMs, loopEndMs }) =>
    set({ loopEnabled, loopStartMs, loopEndMs }),
  )
  LoopbackManager.subscribe((event, state) => {
    set({
      loopbackValue: state.loopbackValue,
      loopbackEnabled: state.enabled,
      loopbackPointMs: state.loopbackPointMs,
      loopbackDestinationMs: state.destinationMs,
      canActivateLoopback: state.canActivate,
    })
    // The new loopback state is already in the record when the short signal goes up, and the clock
    // takes the signal down after 200 ms.
    if (event === 'loopback_triggered') {
      set({ loopbackTriggered: true })
      clock.after(TRIGGER_SHOWN_MS, () => set({ loopbackTriggered: false }))
    }
  })
  // The ids are copied into a new array, so each report counts as a change and replaces the
  // record, even with the same ids.
  FavoritesManager.subscribe(({ ids, isInitialized }) =>
    set({ favoriteBeats: [...ids], isFavoritesLoaded: isInitialized }),
  )
  HiddenBeatsManager.subscribe(({ ids, isInitialized }) =>
    set({ hiddenBeats: [...ids], isHiddenBeatsLoaded: isInitialized }),
  )
  DownloadedBeatsManager.subscribe(({ downloadedBeats, downloadedCount, isInitialized, isVerifying }) =>
    set({
      downloadedBeats,
      downloadedCount,
      isDownloadedBeatsLoaded: isInitialized,
      isVerifyingDownloads: isVerifying,
    }),
  )
  StatsManager.subscribe(stats => set({ stats, isStatsLoaded: stats.isInitialized }))
  PreferencesManager.subscribe(({ preferences, isInitialized }) =>
    set({ preferences, isPreferencesLoaded: isInitialized }),
  )
  FiltersManager.subscribe(({ sessionFilters, isInitialized }) =>
    set({ filters: sessionFilters, isFiltersLoaded: isInitialized }),
  )
}
