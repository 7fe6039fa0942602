import { EventBus, Logger, messageOf, type Preferences, PreferencesManager } from '@/core'
import { FiltersManager, OnboardingManager, StatsManager } from '@/game'
import { dialogs } from '@/platform/dialogs'
import {
  BEATS_PER_BAR,
  BeatDownloads,
  BeatPlayerOrchestrator,
  BPMTracker,
  bufferEngine,
  clearBeatCache,
  DownloadedBeatsManager,
  engineSlot,
  FavoritesManager,
  HiddenBeatsManager,
  LoopbackManager,
  LoopManager,
  NO_SOUND,
  PlaybackManager,
  planBeat,
  QueueManager,
  type QueueOptions,
  RepeatMode,
  type RepeatModeName,
  type Track,
} from '@/playback'
import { bringBack } from './fetchBeat'
import { leaveQueueAlone } from './joinOnArrival'
import { beginChoice } from './newestChoice'
import { PlaybackState } from './PlaybackState'
import { tellNotSaved } from './tellNotSaved'

const TAG = '[PlaybackStateProvider]'
const player = BeatPlayerOrchestrator
type PlaybackSettings = Preferences['playback']

/** Tells the diagnostics what the player did. */
const note = (action: string, payload?: unknown) => EventBus.emit(`UI_ACTION_${action}`, payload)

const following = <T>(values: readonly T[], current: T): T =>
  values[(values.indexOf(current) + 1) % values.length] as T

/** The player follows it. */
const setForPlayback = <K extends keyof PlaybackSettings>(key: K, value: PlaybackSettings[K]) =>
  PreferencesManager.setPreference('playback', key, value)

async function seekBy(unit: 'Bars' | 'Beats', count: number) {
  const { bpm } = BPMTracker.getState()
  if (!bpm) {
    Logger.warn(TAG, `seekBy${unit}: No BPM available`)
    return
  }
  const beats = unit === 'Bars' ? BEATS_PER_BAR * count : count
  const newPositionMs = Math.max(0, PlaybackManager.getPositionMs() + (beats * 60_000) / bpm)
  note(`SEEK_BY_${unit.toUpperCase()}`, { [unit.toLowerCase()]: count, newPositionMs })
  await player.seek(newPositionMs)
}

/** Back to where the beat began, or, within its first four beats, to the one before it if there is one. */
async function smartBack() {
  note('SMART_BACK')
  const { bpm } = BPMTracker.getState()
  const track = PlaybackManager.getCurrentTrack()
  const { playback } = PreferencesManager.preferences
  const timing = { bpm: bpm, beatDropMs: track?.metadata?.beatDropMs ?? Number(track?.beatDropMs ?? 0) }
  // The clock's tempo has pace and half-time in it already.
  const { startMs } = planBeat(timing, { ...playback, beatSpeed: 'normal', autoHalfTime: false })
  const played = PlaybackManager.getPositionMs() - startMs
  const fourBeatThresholdMs = bpm ? (BEATS_PER_BAR * 60_000) / bpm : 2000
  const isCurrentlyPlaying = player.isOn()
  const isWellUnderWay = played >= fourBeatThresholdMs
  Logger.info(TAG, 'smartBack calculation', {
    currentPositionMs: played + startMs,
    playAreaStartMs: startMs,
    msPlayedInPlayArea: played,
    fourBeatThresholdMs,
    isCurrentlyPlaying,
    bpm,
  })
  if (!isWellUnderWay) Logger.info(TAG, 'smartBack: going to previous track', { isCurrentlyPlaying })
  if (isWellUnderWay || !(await heard(player.previous(isCurrentlyPlaying)))) {
    Logger.info(TAG, 'smartBack: seeking to play area start', { playAreaStartMs: startMs })
    await player.seek(startMs)
  }
}

const RESETS: readonly (readonly [what: string, reset: () => Promise<boolean>])[] = [
  ['downloaded beats', clearBeatCache],
  ['statistics', () => StatsManager.resetStats()],
  ['settings', () => PreferencesManager.resetToDefaults()],
  ['tutorial', () => OnboardingManager.reset()],
]

/** Rejects, and names what it was, at the first thing that the device does not reset. */
async function resetAndReonboard() {
  note('RESET_AND_REONBOARD')
  await PlaybackManager.stop().catch(error =>
    Logger.warn(TAG, 'Error stopping playback during reset (expected if no player loaded)', {
      error: messageOf(error),
    }),
  )
  for (const [what, reset] of RESETS) {
    if (!(await reset())) throw new Error(`The ${what} could not be reset.`)
  }
  Logger.info(TAG, 'Full reset complete')
}

/** Whether the current beat is on the device; one whose file was removed is fetched first. */
async function bringCurrentBeat(): Promise<boolean> {
  const track = QueueManager.getCurrentTrack()
  return !track || !BeatDownloads.isMissing(track) || bringBack(track)
}

/** What is loaded plays on without its file. */
async function canPlay(): Promise<boolean> {
  const track = QueueManager.getCurrentTrack()
  return (track !== null && PlaybackManager.holds(track)) || bringCurrentBeat()
}

/** Takes beats out of the queue. When the one that plays goes, the next one plays in its place. */
async function takeOut(change: () => void) {
  const wasPlaying = player.isOn()
  const before = QueueManager.getCurrentTrack()
  change()
  const track = QueueManager.getCurrentTrack()
  if (!track) await playbackActions.unload()
  else if (wasPlaying && track !== before) await heard(player.play())
}

/** A press on Play that stays silent says why. */
async function heard<Result>(start: Promise<Result>): Promise<Result> {
  try {
    return await start
  } catch (error) {
    if (PlaybackManager.getCurrentTrack()) void dialogs.ask(NO_SOUND)
    throw error
  }
}

/** Everything that a screen can do to the sound and to what is remembered of it. */
export const playbackActions = {
  async play() {
    note('PLAY')
    if (await canPlay()) await heard(player.play())
  },
  bringCurrentBeat,
  async pause() {
    note('PAUSE')
    await player.pause()
  },
  async stop() {
    note('STOP')
    await player.stop()
  },
  /** Stops and leaves nothing to play: the player then offers to choose a beat. */
  async unload() {
    note('UNLOAD')
    QueueManager.clear()
    await player.stop()
    if (QueueManager.getCurrentTrack()) return // somebody has chosen another beat meanwhile
    player.abandonStarts()
    await PlaybackManager.unload()
    PlaybackState.set({ currentTrack: null })
  },
  async togglePlayPause() {
    note('TOGGLE_PLAY_PAUSE')
    if (PlaybackManager.getState() === 'PLAYING') await player.pause()
    else if (await canPlay()) await heard(player.play())
  },
  async playAtPosition(positionMs: number) {
    note('PLAY_AT_POSITION', { positionMs })
    await player.playAtPosition(positionMs)
  },
  async seekMs(positionMs: number) {
    note('SEEK', { positionMs })
    LoopbackManager.onSeek(positionMs)
    await player.seek(positionMs)
  },
  seekByBars: (bars: number) => seekBy('Bars', bars),
  seekByBeats: (beats: number) => seekBy('Beats', beats),
  async next(autoPlay = true) {
    beginChoice()
    note('NEXT', { autoPlay })
    await heard(player.next(autoPlay))
  },
  async previous(autoPlay = true) {
    beginChoice()
    note('PREVIOUS', { autoPlay })
    await heard(player.previous(autoPlay))
  },
  smartBack,
  async loadTrack(track: Track) {
    const { beatId, beatTitle, beatBpm, beatDropMs } = track
    Logger.info(TAG, 'loadTrack', { beatId, beatTitle, beatBpm, beatDropMs })
    note('LOAD_TRACK', { beatId, beatTitle })
    await playbackActions.playNow(track)
  },
  setAutoPlay(enabled: boolean) {
    note('SET_AUTOPLAY', { enabled })
    player.setAutoPlay(enabled)
  },
  async playNow(track: Track) {
    beginChoice()
    note('PLAY_NOW', { trackTitle: track.beatTitle })
    await heard(player.playNow(track))
  },
  /** Decodes ahead, so that a game starts without waiting. */
  async preloadGameplayTrack(uri: string | undefined) {
    if (uri) await bufferEngine.preloadNext?.(uri).catch(() => {}) // the game then decodes it itself
  },
  getFreshPositionMs: () => engineSlot.current?.getRawPositionMs() ?? PlaybackManager.getPositionMs(),

  async setQueue(tracks: readonly Track[], options: QueueOptions = {}) {
    beginChoice()
    leaveQueueAlone()
    note('SET_QUEUE', { trackCount: tracks.length, options })
    await player.loadQueue(tracks, options).catch(() => {}) // logged by the player
  },
  addToQueue(track: Track) {
    note('ADD_TO_QUEUE', { trackTitle: track.beatTitle })
    QueueManager.addToQueue(track)
  },
  addToQueueTop(track: Track) {
    note('ADD_TO_QUEUE_TOP', { trackTitle: track.beatTitle })
    QueueManager.addToTop(track)
  },
  addToQueueBottom(track: Track) {
    note('ADD_TO_QUEUE_BOTTOM', { trackTitle: track.beatTitle })
    QueueManager.addToBottom(track)
  },
  resetAutoQueue(tracks: readonly Track[]) {
    note('RESET_AUTO_QUEUE', { trackCount: tracks.length })
    QueueManager.resetAutoQueue(tracks)
  },
  isPriorityTrack: (track: Track) => QueueManager.isPriorityTrack(track),
  addNext(track: Track) {
    note('ADD_NEXT', { trackTitle: track.beatTitle })
    QueueManager.addNext(track)
  },
  addToPriority(track: Track) {
    note('ADD_TO_PRIORITY', { trackTitle: track.beatTitle })
    QueueManager.addToPriority(track)
  },
  addToPriorityFirst(track: Track) {
    note('ADD_TO_PRIORITY_FIRST', { trackTitle: track.beatTitle })
    QueueManager.addToPriorityFirst(track)
  },
  clearQueue() {
    leaveQueueAlone()
    note('CLEAR_QUEUE')
    QueueManager.clear()
  },
  async removeFromQueue(index: number) {
    note('REMOVE_FROM_QUEUE', { index })
    await takeOut(() => QueueManager.removeTrack(index))
  },
  reorderQueue(fromIndex: number, toIndex: number) {
    note('REORDER_QUEUE', { fromIndex, toIndex })
    QueueManager.moveTrack(fromIndex, toIndex)
  },
  async jumpToQueueIndex(index: number, autoPlay = true) {
    const isWanted = beginChoice()
    note('JUMP_TO_QUEUE_INDEX', { index, autoPlay })
    const track = QueueManager.getState().queue[index]
    if (track && BeatDownloads.isMissing(track) && !(await bringBack(track, isWanted))) return
    const place = track ? QueueManager.getState().queue.indexOf(track) : -1 // it may have moved meanwhile
    await heard(player.jumpToQueueIndex(place, autoPlay))
  },
  async clearPriorityQueue() {
    note('CLEAR_PRIORITY_QUEUE')
    await takeOut(() => QueueManager.clearPriorityQueue())
  },
  toggleShuffle() {
    note('TOGGLE_SHUFFLE')
    QueueManager.toggleShuffle()
  },
  setRepeatMode(mode: RepeatModeName) {
    note('SET_REPEAT_MODE', { mode })
    QueueManager.setRepeatMode(mode)
  },
  cycleRepeatMode() {
    const currentMode = QueueManager.getState().repeatMode
    const nextMode = currentMode === RepeatMode.ONE ? RepeatMode.ALL : RepeatMode.ONE
    note('CYCLE_REPEAT_MODE', { currentMode, nextMode })
    QueueManager.setRepeatMode(nextMode)
  },

  enableOneButtonLoopCurrentBar() {
    note('ENABLE_LOOP_CURRENT_BAR')
    LoopManager.setOneButtonLoopCurrentBar()
  },
  disableLoop() {
    note('DISABLE_LOOP')
    LoopManager.disableLoop()
  },
  toggleLoop() {
    const currentlyEnabled = PlaybackState.getState().loopEnabled
    note('TOGGLE_LOOP', { currentlyEnabled })
    if (currentlyEnabled) LoopManager.disableLoop()
    else LoopManager.setOneButtonLoopCurrentBar()
  },
  setLoopRangeBeats(startBeat: number, endBeat: number) {
    note('SET_LOOP_RANGE_BEATS', { startBeat, endBeat })
    LoopManager.setLoopRangeBeats(startBeat, endBeat)
  },
  setLoopRangeMs(startMs: number, endMs: number) {
    note('SET_LOOP_RANGE_MS', { startMs, endMs })
    LoopManager.setLoopRangeMs(startMs, endMs)
  },
  toggleLoopback() {
    note('TOGGLE_LOOPBACK')
    LoopbackManager.toggle()
  },
  setLoopbackValue(bars: number) {
    note('SET_LOOPBACK_VALUE', { bars })
    LoopbackManager.setLoopbackValue(bars)
  },
  cycleLoopbackValueLeft() {
    note('CYCLE_LOOPBACK_VALUE_LEFT')
    LoopbackManager.cycleLoopbackValueLeft()
  },
  cycleLoopbackValueRight() {
    note('CYCLE_LOOPBACK_VALUE_RIGHT')
    LoopbackManager.cycleLoopbackValueRight()
  },

  async toggleFavorite(beatId: string) {
    note('TOGGLE_FAVORITE', { beatId })
    if (!(await FavoritesManager.toggle(beatId))) tellNotSaved('favorites')
  },
  addFavorite: FavoritesManager.add,
  removeFavorite: FavoritesManager.remove,
  getFavorites: FavoritesManager.getAll,
  isFavorite: FavoritesManager.has,
  async toggleHidden(beatId: string) {
    note('TOGGLE_HIDDEN', { beatId })
    if (!(await HiddenBeatsManager.toggle(beatId))) tellNotSaved('hidden beats')
  },
  addHidden: HiddenBeatsManager.add,
  removeHidden: HiddenBeatsManager.remove,
  getHiddenBeats: HiddenBeatsManager.getAll,
  isHidden: HiddenBeatsManager.has,
  isDownloaded: DownloadedBeatsManager.isDownloaded,
  markDownloaded: DownloadedBeatsManager.markDownloaded,
  clearDownloadedBeatsCache: () => DownloadedBeatsManager.clearAll(),
  markNotDownloaded: DownloadedBeatsManager.markNotDownloaded,
  verifyDownloads: (beatIds: readonly string[]) => DownloadedBeatsManager.verifyAgainstFileSystem(beatIds),

  getPreference: PreferencesManager.getPreference.bind(PreferencesManager),
  setPreference: PreferencesManager.setPreference.bind(PreferencesManager),
  resetPreferences: PreferencesManager.resetToDefaults.bind(PreferencesManager),
  async toggleSkipIntro() {
    const newValue = !PreferencesManager.preferences.playback.skipIntro
    note('TOGGLE_SKIP_INTRO', { newValue })
    await setForPlayback('skipIntro', newValue)
  },
  async cycleBeatDuration() {
    const { beatDuration } = PreferencesManager.preferences.playback
    const nextValue = following(['full', '16', '32', '64'], beatDuration || 'full')
    note('CYCLE_BEAT_DURATION', { nextValue })
    await setForPlayback('beatDuration', nextValue)
  },
  async cycleBeatSpeed() {
    const { beatSpeed } = PreferencesManager.preferences.playback
    const nextValue = following(['normal', 'double', 'half'], beatSpeed || 'normal')
    note('CYCLE_BEAT_SPEED', { nextValue })
    await setForPlayback('beatSpeed', nextValue)
  },
  async toggleAutoHalfTime() {
    const newValue = !PreferencesManager.preferences.playback.autoHalfTime
    note('TOGGLE_AUTO_HALF_TIME', { newValue })
    await setForPlayback('autoHalfTime', newValue)
  },
  async setAutoHalfTimeThreshold(value: number) {
    const threshold = Math.min(500, Math.max(1, Math.floor(value)))
    note('SET_AUTO_HALF_TIME_THRESHOLD', { threshold })
    await setForPlayback('autoHalfTimeThreshold', threshold)
  },
  async toggleAutoplay() {
    const newValue = PreferencesManager.preferences.playback.autoplay === false
    note('TOGGLE_AUTOPLAY', { newValue })
    await PreferencesManager.setPreference('playback', 'autoplay', newValue)
  },

  setSort: FiltersManager.setSort.bind(FiltersManager),
  setBpmRange: FiltersManager.setBpmRange.bind(FiltersManager),
  setSelectedGenres: FiltersManager.setSelectedGenres,
  setSelectedArtists: FiltersManager.setSelectedArtists,
  setSelectedMoods: FiltersManager.setSelectedMoods,
  clearAdvancedFilters: FiltersManager.clearAdvancedFilters,
  async resetAllFilters() {
    FiltersManager.resetToDefaults()
    await PreferencesManager.resetToDefaults('filters')
  },

  async completeOnboarding(options: { skipped?: boolean } = {}) {
    note('COMPLETE_ONBOARDING', options)
    await StatsManager.completeOnboarding()
  },
  async resetStats() {
    note('RESET_STATS')
    return StatsManager.resetStats()
  },
  resetAndReonboard,
}
