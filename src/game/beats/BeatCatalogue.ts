import { useEffect, useSyncExternalStore } from 'react'
import { type BeatRecord, FirestoreService, messageOf, Store } from '@/core'
import { BUNDLED_BEAT_METADATA, FALLBACK_BEAT_CATALOG } from '@/playback'
import { filterPublishableBeats } from './publication'

interface CatalogueState {
  /** What players may see now, in the catalogue's order. Empty until it was read, or when there is nothing. */
  published: readonly BeatRecord[]
  /** The same, or the beats that the app brings along while there is nothing else. */
  beats: readonly BeatRecord[]
  /** Nothing is known yet. */
  isLoading: boolean
  /** Why it could not be read the last time. */
  error: string | null
}

const TEXTS = ['beatTitle', 'beatArtist', 'url'] as const

/** Screens write these fields out as they are. */
const isReadable = (beat: BeatRecord) => TEXTS.every(field => typeof (beat[field] ?? '') === 'string')

/** By id; what was read goes before what the app brings along. */
const withOwnBeats = (beats: readonly BeatRecord[]) =>
  new Map([...FALLBACK_BEAT_CATALOG, ...BUNDLED_BEAT_METADATA, ...beats].map(beat => [beat.beatId, beat]))

const isSame = (a: readonly BeatRecord[], b: readonly BeatRecord[]) =>
  a.length === b.length && a.every((beat, index) => beat === b[index])

/** The players' catalogue: one for the start, the menus, the library and everybody else who shows beats. */
class Catalogue extends Store<CatalogueState> {
  /** Everything that was read, with the trash and what comes out later. */
  private records: readonly BeatRecord[] = []
  private known = withOwnBeats([])
  private pending: Promise<CatalogueState> | null = null

  constructor() {
    super('[BeatCatalogue]', { published: [], beats: FALLBACK_BEAT_CATALOG, isLoading: true, error: null })
  }

  /** Reads it anew where that is due, and looks what has come out meanwhile. Never rejects. */
  load = (): Promise<CatalogueState> => {
    this.pending ??= this.read().finally(() => {
      this.pending = null
    })
    return this.pending
  }

  /** Also finds what players do not see: titles of beats that were played once outlive them. */
  find(beatId: string | undefined): BeatRecord | undefined {
    return beatId === undefined ? undefined : this.known.get(beatId)
  }

  private async read(): Promise<CatalogueState> {
    let error: string | null = null
    try {
      this.records = (await FirestoreService.fetchBeatCatalogWithCache()).filter(isReadable)
      this.known = withOwnBeats(this.records)
    } catch (failure) {
      console.warn('Error loading beat catalog from Firestore, using fallback:', failure)
      error = messageOf(failure)
    }
    const visible = filterPublishableBeats(this.records.filter(({ deletedAt }) => !deletedAt))
    // Lists draw again only when something has changed.
    const published = isSame(visible, this.state.published) ? this.state.published : visible
    const beats = published.length ? published : FALLBACK_BEAT_CATALOG
    this.change({ published, beats, isLoading: false, error })
    return this.state
  }
}

export const BeatCatalogue = new Catalogue()

/** The catalogue as it stands; a screen that opens has it looked after. */
export function useBeatCatalogue(): CatalogueState {
  useEffect(() => void BeatCatalogue.load(), [])
  return useSyncExternalStore(BeatCatalogue.subscribe, BeatCatalogue.getState)
}
