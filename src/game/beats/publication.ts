/*
 * Decides which beats can be played and which of those are fit for players to see. The check for
 * playing runs first, and only a beat that passes it is examined for title, genre, mood, release
 * date, artist and licence. Both list filters run these checks on each entry, keep the passing
 * records as they are, and collect a reason for each dropped one, which they can write to the
 * console.
 */
import { type ArtistRecord, ArtistService, type BeatRecord, normalizeReleaseDate, plainText } from '@/core'
import { getBeatGenres, getBeatMoods } from './beatGenres'
import { type AnyList, listOf } from './listOf'

type Beat = Partial<BeatRecord> | null | undefined

/**
 * `missingFields` is empty exactly when `isValid` is true. It names fields with unusable values as
 * well as absent ones.
 */
export interface BeatValidity {
  isValid: boolean
  missingFields: string[]
}

/**
 * A beat with a future release can be publishable and scheduled at once, so whoever decides what
 * to show has to look at both flags.
 */
export interface BeatPublishStatus {
  isPublishable: boolean
  /** The beat can be played, whether or not players see it. */
  isLoadable: boolean
  /**
   * For a beat that cannot be played these are the field names from `isBeatValid`; otherwise they
   * are words such as "title" or "license". The two kinds never mix.
   */
  missing: string[]
  /** Comes out later. */
  scheduled: boolean
  artistId: string | null
}

interface Artists {
  artistsById?: ReadonlyMap<string, ArtistRecord>
  /**
   * Keys must have the form that `plainText` gives, because the lookup converts only the beat's
   * artist name and not the keys.
   */
  artistsByNameLC?: ReadonlyMap<string, ArtistRecord>
}

interface PublicationOptions extends Artists {
  /** Those who have signed, or need not. */
  licensedArtistIds?: ReadonlySet<string>
  /**
   * Milliseconds since the epoch; the clock is read when this is left out.
   */
  now?: number
}

interface Dropped {
  beat: Beat
  reason: string
}

const MAX_WARNINGS = 10

/**
 * Refuses NaN, the infinities and numbers written as text.
 */
const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value)
const isBlank = (value: unknown) => typeof value !== 'string' || value.trim() === ''

export const parseBeatDate = (value: unknown): number | null => normalizeReleaseDate(value)?.getTime() ?? null

/** Whether a record has everything that playing it takes. */
export function isBeatValid(beat: Beat): BeatValidity {
  if (typeof beat !== 'object' || beat === null) {
    return { isValid: false, missingFields: ['beat object is null/undefined'] }
  }
  // `??` passes on only from null or undefined. A tempo of 0 therefore stays 0 and fails, even
  // beside an older field that holds 120.
  const bpm = beat.beatBpm ?? beat.beatBPM
  const drop = beat.beatDropMs
  const end = beat.beatEndMs ?? beat.beatEnd
  // Each check yields a name or false, and the filter keeps the names. A drop at 0 is fine, while
  // tempo and end must lie above 0.
  const missingFields = [
    !(isNumber(bpm) && bpm > 0) && 'beatBpm',
    isBlank(beat.url) && 'url',
    !(isNumber(drop) && drop >= 0) && 'beatDropMs',
    !(isNumber(end) && end > 0) && 'beatEndMs',
  ].filter(name => name !== false)
  // Runs only when all the checks above have passed, so both values are known to be numbers here.
  // Drop and end both at 60000 fail, since nothing would be left to play.
  if (missingFields.length === 0 && (end as number) <= (drop as number)) {
    missingFields.push('beatEndMs (must be > beatDropMs)')
  }
  return { isValid: missingFields.length === 0, missingFields }
}

export function resolveBeatArtistId(beat: Beat, { artistsById, artistsByNameLC }: Artists): string | null {
  // The beat's own artistId goes before the one read from its beatId. Either counts only if
  // `artistsById` has it; without that map, only the artist's name is left to go by.
  const candidates = [beat?.artistId, ArtistService.getArtistIdFromBeatId(beat?.beatId)]
  const known = candidates.find(id => id && artistsById?.has(id))
  return known ?? artistsByNameLC?.get(plainText(String(beat?.beatArtist ?? '')))?.artistId ?? null
}

export function isBeatPublishable(beat: Beat, options: PublicationOptions = {}): BeatPublishStatus {
  const { isValid, missingFields } = isBeatValid(beat)
  if (!isValid || !beat) {
    return {
      isPublishable: false,
      isLoadable: false,
      missing: missingFields,
      scheduled: false,
      artistId: null,
    }
  }
  const { artistsById, licensedArtistIds, now = Date.now() } = options
  // Without a map of artists the beat's own id is taken unchecked, and a lack of one is not
  // reported.
  const artistId = artistsById ? resolveBeatArtistId(beat, options) : (beat.artistId ?? null)
  // Artist and licence are judged only when the caller hands in the data for it. An unknown artist
  // is reported as "artist" and not as "license" too.
  const missing = [
    isBlank(beat.beatTitle) && 'title',
    getBeatGenres(beat).length === 0 && 'genre',
    getBeatMoods(beat).length === 0 && 'mood',
    !beat.releaseDate && 'releaseDate',
    artistsById !== undefined && artistId === null && 'artist',
    licensedArtistIds !== undefined && artistId !== null && !licensedArtistIds.has(artistId) && 'license',
  ].filter(name => name !== false)
  const releasedAt = parseBeatDate(beat.releaseDate)
  // A beat released exactly at `now` is already out.
  const scheduled = releasedAt !== null && releasedAt > now
  return { isPublishable: missing.length === 0, isLoadable: true, missing, scheduled, artistId }
}

/** Tells whoever looks after the catalogue why a beat does not show. */
function warnOfDropped(dropped: readonly Dropped[], heading: string, noun: string) {
  if (dropped.length === 0) return
  console.warn(`[BeatDataUtils] ${heading.replace('#', String(dropped.length))}`)
  for (const { beat, reason } of dropped.slice(0, MAX_WARNINGS)) {
    console.warn(`  - ${noun}"${beat?.beatTitle || beat?.beatId || 'unknown'}": ${reason}`)
  }
  // With 12 dropped beats, 10 are listed and this is 2; at 10 or fewer no closing line is written.
  const rest = dropped.length - MAX_WARNINGS
  if (rest > 0) console.warn(`  ... and ${rest} more`)
}

/** What players see of a fetched catalogue. */
export function filterPublishableBeats(
  beats: AnyList<BeatRecord>,
  options: PublicationOptions & { includeScheduled?: boolean; logWarnings?: boolean } = {},
): BeatRecord[] {
  const dropped: Dropped[] = []
  const kept = listOf(beats).filter(beat => {
    const { isPublishable, missing, scheduled } = isBeatPublishable(beat, options)
    // Missing data goes before the date: a future beat without a title is reported for its title,
    // and is dropped even when scheduled beats are included.
    if (!isPublishable) dropped.push({ beat, reason: `missing [${missing.join(', ')}]` })
    else if (scheduled && !options.includeScheduled) {
      dropped.push({ beat, reason: 'scheduled (future releaseDate)' })
    } else return true
    return false
  })
  // Silent unless asked, whereas `filterValidBeats` writes its warnings unless told not to.
  if (options.logWarnings) warnOfDropped(dropped, 'filterPublishableBeats dropped # beat(s):', '')
  return kept
}

export function filterValidBeats(beats: AnyList<BeatRecord>, { logWarnings = true } = {}): BeatRecord[] {
  const dropped: Dropped[] = []
  const kept = listOf(beats).filter(beat => {
    const { isValid, missingFields } = isBeatValid(beat)
    if (!isValid) dropped.push({ beat, reason: `missing [${missingFields.join(', ')}]` })
    return isValid
  })
  if (logWarnings) warnOfDropped(dropped, 'Filtered out # beat(s) with missing metadata:', 'Beat ')
  return kept
}
