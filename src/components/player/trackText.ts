import type { Track } from '@/playback'

/** How every player names a track. */
export const titleOf = (track: Track) => track.beatTitle || track.title || '—'
export const artistOf = (track: Track) => track.beatArtist || track.artist || '—'

/** "92 BPM", from the track itself or from the beat clock. */
export function tempoOf(track: Track | null, clockBpm: number | null): string {
  const bpm = Number(track?.beatBpm ?? track?.metadata?.bpm ?? clockBpm)
  return bpm > 0 ? `${Math.round(bpm)} BPM` : '—'
}

/** Minutes and seconds, as 3:07. */
export function formatTime(seconds: number | null | undefined): string {
  if (typeof seconds !== 'number' || Number.isNaN(seconds)) return '--:--'
  const whole = Math.floor(seconds)
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`
}
