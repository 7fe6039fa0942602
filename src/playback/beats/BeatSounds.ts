import { type BeatRecord, Logger, messageOf, StorageService } from '@/core'
import { takeTurns } from '@/platform/clock'
import { BeatFileStore } from './BeatFileStore'
import { BUNDLED_BEAT_METADATA, placeOnHost } from './builtInBeats'
import { DownloadedBeatsManager } from './DownloadedBeatsManager'
import { countReplacement } from './soundNames'
import { trackOf } from './trackOf'

const TAG = '[BeatSounds]'
/** Written for other tabs, whenever a sound was put on the device. */
const CHANGE_KEY = 'soundChange'

type Timing = Pick<BeatRecord, 'beatBpm' | 'beatDropMs' | 'beatEndMs'>

interface Sound extends Timing {
  /** Where it came from. Of a sound that is packed with the app, its place on whichever host has it. */
  url: string
}

const timingOf = (beat: BeatRecord): Timing => {
  const { beatBpm, beatDropMs, beatEndMs } = trackOf(beat, '') as Timing
  return { beatBpm, beatDropMs, beatEndMs }
}

/** Whether it is the very sound that the catalogue has at this address. One of which nothing is known is not. */
const isFrom = (sound: Sound | undefined, url: string) => sound !== undefined && url.endsWith(sound.url)

/** What is noted beside the beats' files. */
let noted: ReadonlyMap<string, Sound> = new Map()
const listeners = new Set<(beatId: string) => void>()
const inTurn = takeTurns()
let loading: Promise<boolean> | null = null

/** Where the catalogue has each beat's sound now. */
let addresses: ReadonlyMap<string, string> = new Map()

function take(beatId: string, sound: Sound, isReplacement: boolean) {
  noted = new Map(noted).set(beatId, sound)
  if (isReplacement) countReplacement(BeatFileStore.getBeatPath(beatId))
  for (const tell of listeners) tell(beatId)
}

const readNotes = () =>
  inTurn(async () => {
    for (const [beatId, note] of await BeatFileStore.readNotes()) {
      const [before, sound] = [noted.get(beatId), note as Sound | null]
      if (sound?.url && sound.url !== before?.url) take(beatId, sound, before !== undefined)
    }
  })

/** Answers whether they could be read. */
function load(): Promise<boolean> {
  loading ??= readNotes().then(
    () => true,
    () => {
      loading = null
      return false
    },
  )
  return loading
}

StorageService.follow(CHANGE_KEY, () => void readNotes().catch(() => {})) // the next one brings it too

const note = (beatId: string, sound: Sound, isReplacement = false) =>
  inTurn(async () => {
    take(beatId, sound, isReplacement)
    await BeatFileStore.writeNote(beatId, sound).catch(error =>
      // From the next start on nothing is known of the sound, and it is fetched anew.
      Logger.warn(TAG, 'Nothing could be noted', { beatId, error: messageOf(error) }),
    )
  })

async function put(beat: BeatRecord, url: string, fill: (path: string) => Promise<unknown>) {
  const { beatId } = beat
  const isReplacement = DownloadedBeatsManager.isDownloaded(beatId)
  await fill(BeatFileStore.getBeatPath(beatId))
  await note(beatId, { url, ...timingOf(beat) }, isReplacement)
  void StorageService.set(CHANGE_KEY, Date.now())
}

/** What is heard of a beat. The built-in one is also played from the package. */
function soundOf(beatId: string): Sound | undefined {
  const builtIn = BUNDLED_BEAT_METADATA.find(beat => beat.beatId === beatId)
  return noted.get(beatId) ?? (builtIn && { url: placeOnHost(beatId), ...timingOf(builtIn) })
}

/** Ties every sound on the device to its own timing, whatever the makers have published since. */
export const BeatSounds = {
  /** Rejects, and leaves the sound that was there, unless all of the new one arrives. */
  fetch(beat: BeatRecord, signal?: AbortSignal): Promise<void> {
    const { url = '' } = beat
    return put(beat, url, path => BeatFileStore.downloadTo(url, path, signal))
  },
  /** From the app's package. */
  unpack: (beat: BeatRecord, uri: string): Promise<void> =>
    put(beat, placeOnHost(beat.beatId), path => BeatFileStore.copyFile(uri, path)),
  /** It cannot be played: from now on nothing is known of it, so that another one is fetched. */
  async distrust(beatId: string): Promise<void> {
    await inTurn(async () => {
      noted = new Map([...noted].filter(([known]) => known !== beatId))
      await BeatFileStore.deleteNote(beatId)
    })
  },
  /** Whether the app now brings another sound than the one that it once put there. */
  async isOutdated(beatId: string): Promise<boolean> {
    if (!(await load())) return false
    const url = noted.get(beatId)?.url ?? '/'
    return url.startsWith('/') && url !== placeOnHost(beatId)
  },
  /** Compares with a new catalogue. Sounds that are the same take its timing, which may be corrected. */
  async compare(beats: readonly BeatRecord[]): Promise<void> {
    await DownloadedBeatsManager.whenLoaded()
    if (!(await load())) return
    addresses = new Map(beats.map(({ beatId, url = '' }) => [beatId, url]))
    for (const beat of beats) {
      const { beatId, url = '' } = beat
      const sound = noted.get(beatId)
      if (!sound || !isFrom(sound, url)) continue
      const now = { url: sound.url, ...timingOf(beat) }
      if (JSON.stringify(now) !== JSON.stringify(sound)) await note(beatId, now)
    }
  },
  /** Whether the catalogue has another sound for the beat than the device. */
  isReplaced: ({ beatId, url = '' }: BeatRecord): boolean =>
    url !== '' &&
    url === addresses.get(beatId) &&
    DownloadedBeatsManager.isDownloaded(beatId) &&
    !isFrom(soundOf(beatId), url),
  /** The timing of the sound that is heard, where the beat's record tells that of another. */
  ownTiming({ beatId, url }: BeatRecord): Timing | undefined {
    const sound = soundOf(beatId)
    return sound?.beatBpm && url && !isFrom(sound, url) ? timingOf({ beatId, ...sound }) : undefined
  },
  /** Tells of which beat another sound or timing is known now. */
  subscribe(listener: (beatId: string) => void): () => void {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}
