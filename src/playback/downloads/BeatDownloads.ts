import { type BeatRecord, EventBus, normalizeReleaseDate } from '@/core'
import { clock } from '@/platform/clock'
import { connection } from '@/platform/connection'
import { files } from '@/platform/files'
import { BeatFileStore } from '../beats/BeatFileStore'
import { RemovedBeatsManager } from '../beats/BeatIdSet'
import { BeatSounds } from '../beats/BeatSounds'
import { BUNDLED_BEAT_IDS } from '../beats/builtInBeats'
import { DownloadedBeatsManager } from '../beats/DownloadedBeatsManager'
import { ensureBundledBeatsOnDisk } from '../beats/ensureBundledBeatsOnDisk'
import { soundAt } from '../beats/soundNames'
import { PlaybackManager } from '../PlaybackManager'
import { QueueManager } from '../queue/QueueManager'
import { trackAddress } from '../trackAddress'
import type { Track } from '../types'
import { BeatDownloadQueueManager } from './BeatDownloadQueueManager'

const FIRST_PAUSE_MS = 8000
const LONGEST_PAUSE_MS = 600_000
/** Some 120 MB. All others come when the player wants them. */
const MOST_UNASKED = 30

/** When a beat that could not be fetched is tried again. */
const pauses = new Map<string, { lengthMs: number; endsAt: number }>()
/** Those that the player has asked for one by one, and that have not come yet. */
const wanted = new Set<string>()
/** The first sounds that could not be played. */
const damaged = new Map<string, string>()
let isStorageFull = false
/** Nothing has arrived since the last failure. */
let isLineDown = false
/** How many more may come without being asked for. */
let unaskedLeft = Number.POSITIVE_INFINITY

// What comes now is gone with the visit, and may still lie on the device: one beat is enough to go on with.
void files.lost.then(() => {
  unaskedLeft = 1
})
connection.onReturn(() => pauses.clear())
EventBus.on('BEAT_QUEUE_ITEM_DONE', ({ beatId }) => {
  isLineDown = false
  unaskedLeft = Math.max(0, unaskedLeft - 1)
  pauses.delete(beatId)
  wanted.delete(beatId)
})
EventBus.on('BEAT_QUEUE_ITEM_FAILED', failure => {
  isLineDown = true
  if (failure.isStorageFull) {
    isStorageFull = true
    BeatDownloadQueueManager.clear(beatId => !wanted.has(beatId)) // each would be fetched to be thrown away
  }
  if (failure.isTooLarge) void RemovedBeatsManager.add(failure.beatId)
  const before = pauses.get(failure.beatId)?.lengthMs ?? FIRST_PAUSE_MS / 2
  const lengthMs = Math.min(LONGEST_PAUSE_MS, 2 * before)
  pauses.set(failure.beatId, { lengthMs, endsAt: clock.monotonicMs() + lengthMs })
  wanted.delete(failure.beatId)
})

const isDue = ({ beatId }: BeatRecord) =>
  !RemovedBeatsManager.has(beatId) && (pauses.get(beatId)?.endsAt ?? 0) <= clock.monotonicMs()

const releasedAt = ({ releaseDate }: BeatRecord) => normalizeReleaseDate(releaseDate)?.getTime() ?? 0

/** Those that are still to come without being asked for: the newest, up to a limit. */
function stillToCome(beats: readonly BeatRecord[]): readonly BeatRecord[] {
  const room = Math.max(0, MOST_UNASKED - DownloadedBeatsManager.getState().downloadedCount)
  const isWelcome = ({ beatId }: BeatRecord) =>
    !DownloadedBeatsManager.isDownloaded(beatId) &&
    !RemovedBeatsManager.has(beatId) &&
    !BUNDLED_BEAT_IDS.includes(beatId)
  return beats
    .filter(isWelcome)
    .sort((a, b) => releasedAt(b) - releasedAt(a))
    .slice(0, room)
}

/** The makers have withdrawn them: nobody could remove them any more. */
async function dropWithdrawn(catalogue: ReadonlyMap<string, BeatRecord>) {
  await DownloadedBeatsManager.whenLoaded()
  const isWithdrawn = (beatId: string) =>
    !catalogue.has(beatId) &&
    !BUNDLED_BEAT_IDS.includes(beatId) &&
    PlaybackManager.getCurrentTrack()?.beatId !== beatId
  for (const { beatId = '' } of QueueManager.getState().queue) {
    if (isWithdrawn(beatId)) QueueManager.removeBeat(beatId)
  }
  const withdrawn = Object.keys(DownloadedBeatsManager.getDownloadedMap()).filter(isWithdrawn)
  if (withdrawn.length === 0) return
  for (const beatId of withdrawn) await BeatFileStore.deletePath(BeatFileStore.getBeatPath(beatId))
  await DownloadedBeatsManager.forget(withdrawn)
}

function wantAgain(beats: readonly BeatRecord[]) {
  isStorageFull = false
  for (const { beatId } of beats) {
    if (RemovedBeatsManager.has(beatId)) void RemovedBeatsManager.remove(beatId)
  }
}

/** Fetches and removes beats: at the player's wish, or by itself. */
export const BeatDownloads = {
  /**
   * The player wants this beat now, maybe to hear it. Resolves when it is on the device, rejects when it cannot be had.
   */
  fetchNow(beat: BeatRecord, isToSound = false): Promise<void> {
    wantAgain([beat])
    wanted.add(beat.beatId)
    BeatDownloadQueueManager.enqueueOne(beat)
    BeatDownloadQueueManager.hurry(beat.beatId, isToSound)
    return BeatDownloadQueueManager.awaitBeat(beat.beatId)
  },
  fetchAll(beats: readonly BeatRecord[]): void {
    wantAgain(beats)
    BeatDownloadQueueManager.enqueue(beats)
  },
  /** Without being asked: replaced sounds, and the newest beats up to a limit. Answers how many were new. */
  offer(beats: readonly BeatRecord[]): number {
    const replaced = BeatDownloads.renew(beats.filter(BeatSounds.isReplaced))
    return connection.savesData() ? replaced : replaced + BeatDownloads.renew(stillToCome(beats))
  },
  /** Whether beats are on their way, and not only tried again and again. */
  areComing: (): boolean => BeatDownloadQueueManager.getState().isActive && !isLineDown,
  /** Whether nothing is left to offer: all has come, or the device is full. */
  isSated: (beats: readonly BeatRecord[]): boolean => isStorageFull || stillToCome(beats).length === 0,
  /** Beats that the device had. What was removed, or has just failed, waits. Answers how many were new. */
  renew: (beats: readonly BeatRecord[]): number =>
    isStorageFull ? 0 : BeatDownloadQueueManager.enqueue(beats.filter(isDue).slice(0, unaskedLeft)),
  /** Fetches anew whatever the makers have replaced; until the new sound is there the old one plays. */
  async followCatalogue(beats: readonly BeatRecord[]): Promise<void> {
    if (beats.length > 0) {
      const catalogue = new Map(beats.map(beat => [beat.beatId, beat]))
      BeatDownloadQueueManager.revise(catalogue)
      await dropWithdrawn(catalogue)
    }
    await BeatSounds.compare(beats)
    BeatDownloads.renew(beats.filter(BeatSounds.isReplaced))
  },
  /**
   * The beat's sound cannot be played. It stays until another one has come. Answers false when that is not worth waiting
   * for: this one has already come in place of another.
   */
  async replaceDamaged(beat: BeatRecord): Promise<boolean> {
    const sound = soundAt(BeatFileStore.getBeatPath(beat.beatId))
    const first = damaged.get(beat.beatId) ?? sound
    damaged.set(beat.beatId, first)
    if (sound !== first) return false
    await BeatSounds.distrust(beat.beatId)
    void ensureBundledBeatsOnDisk()
    BeatDownloadQueueManager.enqueueOne(beat)
    return true
  },
  /** The track's file was on the device once, and is to be fetched again. */
  isMissing: (track: Track): boolean =>
    track.beatId !== undefined &&
    trackAddress(track) === BeatFileStore.getBeatPath(track.beatId) &&
    !DownloadedBeatsManager.isDownloaded(track.beatId),
  canRemove: (beatId: string): boolean => !BUNDLED_BEAT_IDS.includes(beatId),
  /** Rejects when the device does not let go of the file. */
  async remove(beatId: string): Promise<void> {
    BeatDownloadQueueManager.cancel(beatId)
    const path = BeatFileStore.getBeatPath(beatId)
    await BeatFileStore.deletePath(path)
    if (await BeatFileStore.exists(path)) throw new Error('The file is still there')
    await RemovedBeatsManager.add(beatId)
    await DownloadedBeatsManager.markNotDownloaded(beatId)
  },
}
