/*
 * Turns presses on the transport controls into calls to the player, and fetches a beat's file
 * first when the current beat needs it. Starts go through heard, so that a failed one is explained
 * to the player. Moves by bars or beats and the smart step back work out their target from the
 * clock's tempo and the present position. Skipping or picking a beat begins a new choice, which
 * overrules a download still under way.
 */
import { Logger, PreferencesManager } from '@/core'
import {
  AS_WRITTEN,
  BEATS_PER_BAR,
  BeatDownloads,
  BeatPlayerOrchestrator,
  BPMTracker,
  engineFor,
  engineSlot,
  LoopbackManager,
  PlaybackManager,
  planBeat,
  QueueManager,
  type Track,
} from '@/playback'
import { bringBack } from '../fetchBeat'
import { beginChoice, startsOnArrival } from '../newestChoice'
import { TAG } from '../PlaybackState'
import { heard } from './heard'
import { note } from './note'

const player = BeatPlayerOrchestrator

async function seekBy(unit: 'Bars' | 'Beats', count: number) {
  const { bpm } = BPMTracker.getState()
  // Without a tempo, beats cannot be turned into time, so nothing moves.
  if (!bpm) {
    Logger.warn(TAG, `seekBy${unit}: No BPM available`)
    return
  }
  const beats = unit === 'Bars' ? BEATS_PER_BAR * count : count
  const currentPositionMs = PlaybackManager.getPositionMs()
  // At 120 bpm one bar is 4 * 60000 / 120 = 2000 ms. A negative count goes back, but not past 0.
  const newPositionMs = Math.max(0, currentPositionMs + (beats * 60_000) / bpm)
  const step = { [unit.toLowerCase()]: count, newPositionMs }
  Logger.info(TAG, `seekBy${unit}`, { ...step, currentPositionMs, bpm })
  note(`SEEK_BY_${unit.toUpperCase()}`, step)
  await player.seek(newPositionMs)
}

/** Back to where the beat began, or, within its first four beats, to the one before it if there is one. */
async function smartBack() {
  note('SMART_BACK')
  const { bpm } = BPMTracker.getState()
  const track = PlaybackManager.getCurrentTrack()
  const { playback } = PreferencesManager.preferences
  // The drop point in the metadata wins over the track's own, which is turned into a number; with
  // neither it is 0.
  const timing = { bpm, beatDropMs: track?.metadata?.beatDropMs ?? Number(track?.beatDropMs ?? 0) }
  // The clock's tempo has pace and half-time in it already.
  const { startMs } = planBeat(timing, { ...playback, ...AS_WRITTEN })
  // Negative while the position is still before the start of the play area, which then counts as
  // early in the beat.
  const played = PlaybackManager.getPositionMs() - startMs
  // At 90 bpm four beats last about 2667 ms; without a tempo, 2000 ms is used.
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
  // The step to the previous beat is tried only early in the current one. When it answers false,
  // this beat starts again instead.
  if (isWellUnderWay || !(await heard(player.previous(isCurrentlyPlaying)))) {
    Logger.info(TAG, 'smartBack: seeking to play area start', { playAreaStartMs: startMs })
    await player.seek(startMs)
  }
}

/** Whether the current beat is on the device; one whose file was removed is fetched first. */
async function bringCurrentBeat(): Promise<boolean> {
  const track = QueueManager.getCurrentTrack()
  // With no current beat there is nothing to fetch, and the answer is true.
  return !track || !BeatDownloads.isMissing(track) || bringBack(track)
}

/** What is loaded plays on without its file. */
async function playCurrentBeat() {
  const track = QueueManager.getCurrentTrack()
  const isToCome = track !== null && !PlaybackManager.holds(track) && BeatDownloads.isMissing(track)
  if (isToCome && !(await bringBack(track))) return
  // A beat that had to be fetched is only loaded when startsOnArrival says no; in the other cases
  // it is played.
  await (isToCome && !startsOnArrival() ? player.loadCurrentTrack() : heard(player.play()))
}

/** What sounds, and from where. */
export const soundActions = {
  async play() {
    note('PLAY')
    await playCurrentBeat()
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
    // The queue is emptied before this wait, so a beat found in it afterwards is a newer choice
    // and must not be unloaded.
    await player.stop()
    if (QueueManager.getCurrentTrack()) return // somebody has chosen another beat meanwhile
    player.abandonStarts()
    await PlaybackManager.unload()
  },
  async togglePlayPause() {
    note('TOGGLE_PLAY_PAUSE')
    // A pause by this way leaves a PAUSE note as well; a start leaves only the note above.
    await (player.isOn() ? soundActions.pause() : playCurrentBeat())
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
    // This starts the beat too, as autoPlay keeps its default of true.
    await soundActions.playNow(track)
  },
  setAutoPlay(enabled: boolean) {
    note('SET_AUTOPLAY', { enabled })
    player.setAutoPlay(enabled)
  },
  async playNow(track: Track, autoPlay = true) {
    beginChoice()
    note('PLAY_NOW', { trackTitle: track.beatTitle })
    await heard(player.playNow(track, autoPlay))
  },
  /** Decodes ahead, so that a game starts without waiting. */
  async preloadGameplayTrack(uri: string | undefined) {
    // Without an address, or with an engine that has no preloadNext, nothing happens.
    if (uri) await engineFor(true).preloadNext?.(uri)
  },
  // The position comes straight from the engine in the slot; the manager's serves when there is
  // none. A position of 0 is kept, since only null or undefined falls through.
  getFreshPositionMs: () => engineSlot.current?.getRawPositionMs() ?? PlaybackManager.getPositionMs(),
}
