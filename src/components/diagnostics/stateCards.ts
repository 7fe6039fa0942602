/*
 * Turns the playback state into labelled lines of text and numbers, grouped into cards.
 * STATE_CARDS maps each card's title to a function that takes the whole state and picks out what
 * it needs. These functions share a few small formatters, so that a missing value reads as the
 * same dash on each card. Apart from the timestamp, which is taken when the last card is built,
 * the lines depend on the state alone.
 */
import type { PlaybackProviderState } from '@/components/playback'
import { formatTime } from '@/components/player'
import { formatBeatGenres, formatBeatMoods } from '@/game'

type Lines = Record<string, string | number>

export const NONE = '—'
const yesNo = (holds: boolean) => (holds ? 'Yes' : 'No')
const active = (holds: boolean) => (holds ? 'Active' : 'Inactive')
/** Of a record, where zero and empty texts are as good as missing. */
const filled = (value: unknown) => (value ? String(value) : NONE)

/** Minutes, seconds and milliseconds, as 1:05.042. */
export function formatTimeWithMs(seconds: number): string {
  // Cutting down to whole milliseconds first lets both parts come from one number: 65.5 s becomes
  // 65500, so formatTime gets 65.5 and the remainder is 500. The padding keeps 42 ms as 042
  // instead of 42, which would read as 420.
  const whole = Math.floor(seconds * 1000)
  return `${formatTime(whole / 1000)}.${String(whole % 1000).padStart(3, '0')}`
}

/** Without a beat there is no position in it. */
export const positionOf = ({ currentTrack, positionMs }: PlaybackProviderState) =>
  currentTrack ? positionMs : null

/**
 * Null alone means no position; 0 is the start of a beat and is formatted like any other time.
 */
const timeOf = (ms: number | null) => (ms === null ? NONE : formatTimeWithMs(ms / 1000))

function loopLines({ loopEnabled, loopStartMs: start, loopEndMs: end }: PlaybackProviderState): Lines {
  // Compared with null because a loop may start at 0: from 0 to 4000 is whole and lasts 4000 ms.
  // With one end missing, range and duration are both dashes.
  const isWhole = start !== null && end !== null
  return {
    'Loop Enabled': yesNo(loopEnabled),
    'Loop Start (ms)': start ?? NONE,
    'Loop End (ms)': end ?? NONE,
    'Loop Range (formatted)': isWhole ? `${timeOf(start)} - ${timeOf(end)}` : NONE,
    'Loop Duration (ms)': isWhole ? end - start : NONE,
  }
}

/** What each card of the playback state says. */
export const STATE_CARDS: Record<string, (state: PlaybackProviderState) => Lines> = {
  // Drop and end use ??, so 0 is shown as a number, while a BPM of 0 goes through filled and
  // becomes a dash.
  MetadataService: ({ currentTrack: track }) => ({
    ID: filled(track?.beatId),
    Title: filled(track?.beatTitle),
    Artist: filled(track?.beatArtist),
    Genres: formatBeatGenres(track, NONE),
    Moods: formatBeatMoods(track, NONE),
    'BPM (metadata)': filled(track?.beatBpm),
    'Drop (ms)': track?.beatDropMs ?? NONE,
    'End (ms)': track?.beatEndMs ?? NONE,
    URI: filled(track?.uri),
  }),
  PlaybackManager: state => ({
    State: state.playbackState,
    'Is Playing': yesNo(state.isPlaying),
    'Position (ms)': positionOf(state) ?? NONE,
    'Position (formatted)': timeOf(positionOf(state)),
    'Duration (ms)': filled(state.durationMs),
    'Duration (formatted)': state.durationMs ? formatTime(state.durationMs / 1000) : NONE,
    Initialized: yesNo(state.isInitialized),
  }),
  // A beat or bar numbered 0 stays visible, since only missing values turn into dashes. The beat's
  // length is rounded: 652.17 shows as 652.
  BPMTracker: ({ bpm, currentBeat, currentBeatInt, currentBar, currentBarInt, msPerBeat }) => ({
    'BPM (active)': bpm ?? NONE,
    'Current Beat': currentBeat ?? NONE,
    'Current Beat (int)': currentBeatInt ?? NONE,
    'Current Bar': currentBar ?? NONE,
    'Current Bar (int)': currentBarInt ?? NONE,
    'Beat Position': `Bar ${currentBarInt ?? NONE}, Beat ${currentBeatInt ?? NONE}`,
    'Ms Per Beat': msPerBeat === null ? NONE : Math.round(msPerBeat),
  }),
  // Next and previous follow from the index alone. Of three tracks, index 1 has a next one (1 < 2)
  // and index 2 has none; an empty queue compares with -1, so index 0 has none either.
  QueueManager: ({ queue, currentIndex, shuffleEnabled, repeatMode }) => ({
    'Queue Length': queue.length,
    'Current Index': currentIndex,
    'Shuffle Enabled': yesNo(shuffleEnabled),
    'Repeat Mode': repeatMode || 'off',
    'Has Next': yesNo(currentIndex < queue.length - 1),
    'Has Previous': yesNo(currentIndex > 0),
  }),
  LoopManager: loopLines,
  BeatPlayerOrchestrator: ({ isInitialized, isPlaying, currentTrack, queue, bpm }) => ({
    'System Initialized': yesNo(isInitialized),
    'Current Track Loaded': yesNo(Boolean(currentTrack?.beatId)),
    'Playback Active': yesNo(isPlaying),
    'Queue Ready': yesNo(queue.length > 0),
    'Metadata Loaded': yesNo(Boolean(currentTrack?.beatTitle)),
    'BPM Tracking Active': yesNo(bpm !== null && bpm > 0),
  }),
  'System Status': state => ({
    'Overall Health': state.isInitialized && state.currentTrack?.beatId ? 'Good' : 'Incomplete',
    'Audio Engine': active(state.isInitialized),
    'Position Updates': active(positionOf(state) !== null),
    'Beat Tracking': active(state.currentBeatInt !== null),
    Timestamp: new Date().toLocaleTimeString(),
  }),
}
