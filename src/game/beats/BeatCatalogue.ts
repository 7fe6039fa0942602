import { useEffect } from 'react'
import {
  ArtistService,
  type BeatRecord,
  EventBus,
  FirestoreService,
  keepAsking,
  messageOf,
  Store,
} from '@/core'
import { fetchPicture, useStore } from '@/design'
import { transition } from '@/platform/transition'
import {
  BeatDownloads,
  BUNDLED_BEAT_METADATA,
  FALLBACK_BEAT_CATALOG,
  MetadataService,
  withBundledBeats,
} from '@/playback'
import { withArtistName } from './artistNames'
import { filterPublishableBeats, isBeatValid } from './publication'
import { newestThenByArtist } from './visibleBeats'

interface CatalogueState {
  /** What players may see now, in the catalogue's order. Empty until it was read, or when there is nothing. */
  published: readonly BeatRecord[]
  /** The same, or the beats that the app brings along while there is nothing else. */
  beats: readonly BeatRecord[]
  /** Those and the built-in beats, as a library lists them: new releases first, then by artist. */
  newestFirst: readonly BeatRecord[]
  /** Nothing is known yet. */
  isLoading: boolean
  /** Why it could not be read the last time. */
  error: string | null
}

const isPlayable = (beat: BeatRecord) => isBeatValid(beat).isValid
const byId = (beats: readonly BeatRecord[]) => new Map(beats.map(beat => [beat.beatId, beat]))

/** What was read goes before what the app brings along, unless it cannot be played. */
function withOwnBeats(beats: readonly BeatRecord[]) {
  const unusable = beats.filter(beat => !isPlayable(beat))
  return byId([...unusable, ...FALLBACK_BEAT_CATALOG, ...BUNDLED_BEAT_METADATA, ...beats.filter(isPlayable)])
}

/** Lists draw again only when something has changed. */
const keep = (before: readonly BeatRecord[], now: readonly BeatRecord[]) =>
  before.length === now.length && before.every((beat, index) => beat === now[index]) ? before : now

const inLibraryOrder = (beats: readonly BeatRecord[]) =>
  newestThenByArtist(withBundledBeats(beats).map(withArtistName))

/** The players' catalogue: one for the start, the menus, the library and everybody else who shows beats. */
class Catalogue extends Store<CatalogueState> {
  /** Everything that was read, with the trash and what comes out later. */
  private records: readonly BeatRecord[] = []
  private known = withOwnBeats([])
  private pending: Promise<CatalogueState> | null = null
  /** The artists', as far as they were asked for. */
  private readonly pictures = new Set<string>()

  constructor() {
    super('[BeatCatalogue]', {
      published: [],
      beats: FALLBACK_BEAT_CATALOG,
      newestFirst: inLibraryOrder(FALLBACK_BEAT_CATALOG),
      isLoading: true,
      error: null,
    })
    EventBus.on('CONTENT_ARRIVED', ({ collection }) => {
      // What is being read at this moment may be older.
      if (collection === 'beats') void Promise.resolve(this.pending).then(this.load)
    })
  }

  /** Reads it anew where that is due, and looks what has come out meanwhile. Never rejects. */
  load = (): Promise<CatalogueState> => {
    this.pending ??= this.read().finally(() => {
      this.pending = null
    })
    return this.pending
  }

  /** Puts the artists' present names on their beats, as soon as those have arrived. Nothing waits for it. */
  nameArtists = () => void keepAsking(this.readArtists)

  /** Also finds what players do not see: titles of beats that were played once outlive them. */
  find(beatId: string | undefined): BeatRecord | undefined {
    const beat = beatId === undefined ? undefined : this.known.get(beatId)
    return beat && withArtistName(beat)
  }

  private take(records: readonly BeatRecord[]) {
    this.records = records
    this.known = withOwnBeats(records)
    ArtistService.setCatalogue(this.known)
    void ArtistService.clearCache() // they may have other names by now
    this.tellPlayback()
  }

  private tellPlayback() {
    MetadataService.setCatalogue(byId([...this.known.values()].filter(isPlayable).map(withArtistName)))
  }

  private readArtists = async () => {
    const beatIds = this.state.newestFirst.map(({ beatId }) => beatId)
    this.fetchPictures(await ArtistService.preloadAllForBeats(beatIds))
    if (this.state.newestFirst.some(beat => withArtistName(beat) !== beat)) {
      this.tellPlayback()
      this.show(this.state.error)
    }
    const unread = beatIds.filter(ArtistService.isUnread)
    if (unread.length === 0) return
    console.warn('Artist preload failed (non-fatal):', unread)
    throw new Error('Some artists have not arrived')
  }

  /** Rows then have them at once. One that cannot be had now is asked for again when its row is drawn. */
  private fetchPictures(addresses: readonly string[]) {
    for (const address of addresses) {
      if (this.pictures.has(address)) continue
      this.pictures.add(address)
      fetchPicture(address).catch(() => {})
    }
  }

  private async read(): Promise<CatalogueState> {
    let error: string | null = null
    try {
      const records = await FirestoreService.fetchBeatCatalogWithCache()
      if (keep(this.records, records) !== this.records) {
        this.take(records)
        await BeatDownloads.followCatalogue(records.filter(({ deletedAt }) => !deletedAt))
      }
    } catch (failure) {
      console.warn('Error loading beat catalog from Firestore, using fallback:', failure)
      error = messageOf(failure)
    }
    this.show(error)
    return this.state
  }

  private show(error: string | null) {
    const present = this.records.filter(({ deletedAt }) => !deletedAt)
    const published = keep(this.state.published, filterPublishableBeats(present).map(withArtistName))
    const beats = published.length ? published : FALLBACK_BEAT_CATALOG
    const newestFirst = keep(this.state.newestFirst, inLibraryOrder(beats))
    this.change({ published, beats, newestFirst, isLoading: false, error })
  }
}

export const BeatCatalogue = new Catalogue()

/** The catalogue as it stands. Once the screen is there, it is looked after. */
export function useBeatCatalogue(): CatalogueState {
  useEffect(() => {
    const isNew = BeatCatalogue.getState().isLoading
    const loaded = isNew ? BeatCatalogue.load() : transition.finished().then(BeatCatalogue.load)
    void loaded.then(BeatCatalogue.nameArtists)
  }, [])
  return useStore(BeatCatalogue)
}
