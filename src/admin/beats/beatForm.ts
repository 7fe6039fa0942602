import { idFault } from '@/admin/data'
import { isAudioKey, urlFilename } from '@/admin/media'
import { isFileAddress } from '@/components/fields'
import { type ArtistRecord, type BeatRecord, normalizeReleaseDate, plainText } from '@/core'
import { getBeatGenres, getBeatMoods, isBeatPublishable } from '@/game'
import { addressOf } from '@/platform/links'

/** A beat as it is edited. */
export interface BeatFormValues {
  beatId: string
  beatTitle: string
  artistId: string
  beatBpm: number | null
  beatGenres: readonly string[]
  beatMoods: readonly string[]
  /** Tags with commas between them. */
  beatTypesText: string
  releaseDate: unknown
  beatDropMs: number | null
  beatEndMs: number | null
  url: string
}

export function makeInitial(record: Partial<BeatRecord> | null): BeatFormValues {
  const { beatTypes } = record ?? {}
  return {
    beatId: record?.beatId || '',
    beatTitle: record?.beatTitle || '',
    artistId: record?.artistId || '',
    beatBpm: record?.beatBpm ?? record?.beatBPM ?? null,
    beatGenres: getBeatGenres(record),
    beatMoods: getBeatMoods(record),
    beatTypesText: Array.isArray(beatTypes) ? beatTypes.join(', ') : '',
    releaseDate: record?.releaseDate ?? null,
    beatDropMs: record?.beatDropMs ?? null,
    beatEndMs: record?.beatEndMs ?? record?.beatEnd ?? null,
    url: record?.url || '',
  }
}

/** The written address as the app can fetch it. */
export const soundAddress = (url: string) => addressOf(url) ?? url.trim()

const LEAST_DIGITS = 3

/** What is stored of it. */
export function contentOfBeat({ beatTypesText, url, releaseDate, ...values }: BeatFormValues) {
  const date = normalizeReleaseDate(releaseDate)
  return {
    ...values,
    beatTypes: parseBeatTypes(beatTypesText),
    url: soundAddress(url),
    releaseDate: date && Math.floor(date.getTime() / 1000), // the cache knows no more
  }
}

/** The number after the artist's highest, trashed beats included. */
export function nextBeatIdForArtist(artistId: string, beats: readonly Pick<BeatRecord, 'beatId'>[]): string {
  if (!artistId) return ''
  const prefix = artistId.toLowerCase()
  const numbers = beats.flatMap(({ beatId }) => {
    const digits = beatId.slice(prefix.length)
    return beatId.toLowerCase().startsWith(prefix) && /^\d+$/.test(digits) ? Number(digits) : []
  })
  const next = numbers.reduce((highest, number) => Math.max(highest, number), 0) + 1
  return artistId + String(next).padStart(LEAST_DIGITS, '0')
}

/** Each tag once, as it was written first. */
export function parseBeatTypes(text: unknown): string[] {
  if (typeof text !== 'string') return []
  const tags = new Map<string, string>()
  for (const tag of text.split(',').map(piece => piece.trim())) {
    if (tag && !tags.has(plainText(tag))) tags.set(plainText(tag), tag)
  }
  return [...tags.values()]
}

/** What a beat cannot be played without: with it, only what else is missing gets named. */
const PLAYABLE = { beatBpm: 1, url: 'any', beatDropMs: 0, beatEndMs: 1 }

const PARTS: Record<string, string> = {
  artist: 'Artist',
  url: 'MP3 URL',
  mp3: 'MP3 URL (players can only get MP3s)',
  title: 'Title',
  releaseDate: 'Release Date',
  genre: 'Genre',
  mood: 'Mood',
  beatBpm: 'BPM',
  beatDropMs: 'Beat Drop',
  beatEndMs: 'End',
}

/** An address that does not name the kind of its file may well lead to an MP3. */
function leadsElsewhere(url: string): boolean {
  const name = urlFilename(soundAddress(url))
  return isAudioKey(name) && !name.endsWith('.mp3')
}

/** What players wait for, in the order of the form. */
export function missingParts({ beatTypesText: _, ...draft }: BeatFormValues): string[] {
  const missing = [draft, { ...draft, ...PLAYABLE }].flatMap(beat => isBeatPublishable(beat).missing)
  if (!draft.artistId) missing.push('artist')
  if (leadsElsewhere(draft.url)) missing.push('mp3')
  return Object.keys(PARTS).flatMap(name => (missing.includes(name) ? (PARTS[name] as string) : []))
}

/** The first reason why the beat cannot be stored. */
export function validateBeat(
  { beatId, beatTitle, artistId, url, beatBpm, beatDropMs, beatEndMs }: BeatFormValues,
  isCreate: boolean,
  artists?: readonly ArtistRecord[],
): string | null {
  if (!beatTitle.trim()) return 'Beat title is required'
  if (isCreate && !beatId.trim()) return 'Beat ID is required for new beats'
  const fault = isCreate && idFault(beatId, 'Beat ID')
  if (fault) return fault
  if (!artistId.trim()) return 'Artist is required (use the Pick button)'
  if (artists && !artists.some(artist => artist.artistId === artistId)) {
    return `Artist "${artistId}" not found in artist list`
  }
  if (!url.trim()) return 'MP3 URL is required'
  if (!isFileAddress(url)) return 'MP3 URL must be an address'
  if (beatBpm !== null && !(Number.isFinite(beatBpm) && beatBpm > 0)) return 'BPM must be a positive number'
  if (beatDropMs !== null && beatEndMs !== null && beatEndMs <= beatDropMs) {
    return 'End (ms) must be greater than Beat Drop (ms)'
  }
  return null
}
