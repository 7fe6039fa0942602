import type { Track } from '@/playback'

/** How every player names a track. */
export const titleOf = (track: Track) => track.beatTitle || track.title || '—'
export const artistOf = (track: Track) => track.beatArtist || track.artist || '—'

/** "92 BPM", as the track is played, as its record says, or as the beat clock counts. */
export function tempoOf(track: Track | null, clockBpm: number | null): string {
  const bpm = Number(track?.metadata?.bpm ?? track?.beatBpm ?? clockBpm)
  return bpm > 0 ? `${Math.round(bpm)} BPM` : '—'
}

/** Minutes and seconds, as 3:07. */
export function formatTime(seconds: number | null | undefined): string {
  if (typeof seconds !== 'number' || Number.isNaN(seconds)) return '--:--'
  const whole = Math.floor(seconds)
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`
}
