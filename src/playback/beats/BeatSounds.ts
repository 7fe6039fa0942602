import { type BeatRecord, DeviceRecord, type Shape, shapes } from '@/core'
import { BeatFileStore } from './BeatFileStore'
import { editionOf, FIRST_EDITION } from './builtInBeats'
import { DownloadedBeatsManager, without } from './DownloadedBeatsManager'
import { trackOf } from './trackOf'

type Timing = Pick<BeatRecord, 'beatBpm' | 'beatDropMs' | 'beatEndMs'>

interface Sound extends Timing {
  /** Where it came from. Empty for the sound that the app brought along, until a catalogue names it. */
  url: string
  /** Only of such a sound. */
  edition?: number
}

type Sounds = Readonly<Record<string, Sound>>

/** Earlier versions noted the address alone. */
const sound: Shape<Sound> = stored => {
  if (typeof stored === 'string') return { url: stored, edition: FIRST_EDITION }
  return typeof (stored as Sound | null)?.url === 'string' ? (stored as Sound) : undefined
}

const sounds = new DeviceRecord<Sounds>({ key: 'beatSources', initial: {}, shape: shapes.mapOf(sound) })

const timingOf = (beat: BeatRecord): Timing => {
  const { beatBpm, beatDropMs, beatEndMs } = trackOf(beat, '') as Timing
  return { beatBpm, beatDropMs, beatEndMs }
}

const isSame = (a: Sound, b: Sound) => JSON.stringify(a) === JSON.stringify(b)

/** Where the catalogue has each beat's sound now. */
let addresses: ReadonlyMap<string, string> = new Map()

/** How often each file was replaced by another sound since the start, in this tab or another. */
const replacements = new Map<string, number>()
const listeners = new Set<(beatId: string) => void>()
let known: Sounds = {}

sounds.subscribe(now => {
  const before = known
  known = now
  for (const beatId of Object.keys(now)) {
    const [old, next] = [before[beatId], now[beatId]]
    if (!old || !next || (old.url === next.url && old.edition === next.edition)) continue
    if (!old.url && next.url) continue // the catalogue has named it
    const path = BeatFileStore.getBeatPath(beatId)
    replacements.set(path, (replacements.get(path) ?? 0) + 1)
    for (const tell of listeners) tell(beatId)
  }
})

/** Ties every sound on the device to its own timing, whatever the makers have published since. */
export const BeatSounds = {
  /** The file has just come from the beat's address. */
  note: (beat: BeatRecord) =>
    sounds.update(all => ({ ...all, [beat.beatId]: { url: beat.url ?? '', ...timingOf(beat) } })),
  /** The file has just come from the app itself. */
  noteBuiltIn: (beat: BeatRecord) =>
    sounds.update(all => ({
      ...all,
      [beat.beatId]: { url: '', edition: editionOf(beat.beatId), ...timingOf(beat) },
    })),
  forget: (beatIds: readonly string[]) => sounds.update(all => without(all, beatIds)),
  /** Whether the app now brings another sound than the one that it once put there. */
  async isOutdated(beatId: string): Promise<boolean> {
    await sounds.load()
    const { edition } = sounds.getState()[beatId] ?? { edition: FIRST_EDITION }
    return edition !== undefined && edition < editionOf(beatId)
  },
  /** Compares with a new catalogue. Sounds that are the same take its timing, which may be corrected. */
  async compare(beats: readonly BeatRecord[]): Promise<void> {
    await Promise.all([sounds.load(), DownloadedBeatsManager.whenLoaded()])
    addresses = new Map(beats.map(({ beatId, url = '' }) => [beatId, url]))
    const all = sounds.getState()
    const changed = beats.flatMap(beat => {
      const { beatId, url } = beat
      const noted = all[beatId]
      if (!url || !DownloadedBeatsManager.isDownloaded(beatId) || (noted?.url && noted.url !== url)) return []
      const now = { ...(noted ?? { edition: FIRST_EDITION }), url, ...timingOf(beat) }
      return noted && isSame(noted, now) ? [] : [[beatId, now] as const]
    })
    if (changed.length > 0) await sounds.update(before => ({ ...before, ...Object.fromEntries(changed) }))
  },
  /** Whether the catalogue has another sound for the beat than the device. */
  isReplaced({ beatId, url }: BeatRecord): boolean {
    const noted = sounds.getState()[beatId]
    return Boolean(noted?.url && url) && url === addresses.get(beatId) && noted?.url !== url
  },
  /** The timing of the sound on the device, where the beat's record tells that of another. */
  ownTiming({ beatId, url }: BeatRecord): Timing | undefined {
    const noted = sounds.getState()[beatId]
    if (!noted?.url || !url || noted.url === url || !DownloadedBeatsManager.isDownloaded(beatId)) return
    const { beatBpm, beatDropMs, beatEndMs } = noted
    return beatBpm === undefined ? undefined : { beatBpm, beatDropMs, beatEndMs }
  },
  /** Names what lies at an address: another name once the file there was replaced. */
  soundAt: (address: string): string => `${address} ${replacements.get(address) ?? 0}`,
  /** Tells which beat has another sound now. */
  subscribe(listener: (beatId: string) => void): () => void {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}
