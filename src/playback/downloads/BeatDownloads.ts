import { type BeatRecord, EventBus, normalizeReleaseDate } from '@/core'
import { clock } from '@/platform/clock'
import { connection } from '@/platform/connection'
import { BeatFileStore } from '../beats/BeatFileStore'
import { BeatIdSet } from '../beats/BeatIdSet'
import { BeatSounds } from '../beats/BeatSounds'
import { BUNDLED_BEAT_IDS } from '../beats/builtInBeats'
import { DownloadedBeatsManager } from '../beats/DownloadedBeatsManager'
import { PlaybackManager } from '../PlaybackManager'
import { trackAddress } from '../trackAddress'
import type { Track } from '../types'
import { BeatDownloadQueueManager } from './BeatDownloadQueueManager'

const FIRST_PAUSE_MS = 8000
const LONGEST_PAUSE_MS = 600_000
/** Some 120 MB. All others come when the player wants them. */
const MOST_UNASKED = 30

/** The beats that the player took off the device, or that are too large: they come only when the player wants them. */
export const RemovedBeatsManager = new BeatIdSet({
  tag: '[RemovedBeatsManager]',
  key: 'removedBeats',
  field: 'removedBeats',
  noun: 'removed beats',
  already: 'Beat already removed',
  absent: 'Beat was not removed',
  adding: 'Keeping a removed beat away',
  removing: 'Wanted again',
  events: { loaded: 'REMOVED_BEATS_LOADED', added: 'REMOVED_BEAT_ADDED', removed: 'REMOVED_BEAT_WANTED' },
})

/** When a beat that could not be fetched is tried again. */
const pauses = new Map<string, { lengthMs: number; endsAt: number }>()
let isStorageFull = false

EventBus.on('BEAT_QUEUE_ITEM_DONE', ({ beatId }) => void pauses.delete(beatId))
EventBus.on('BEAT_QUEUE_ITEM_FAILED', failure => {
  if (failure.isStorageFull) isStorageFull = true
  if (failure.isTooLarge) void RemovedBeatsManager.add(failure.beatId)
  const before = pauses.get(failure.beatId)?.lengthMs ?? FIRST_PAUSE_MS / 2
  const lengthMs = Math.min(LONGEST_PAUSE_MS, 2 * before)
  pauses.set(failure.beatId, { lengthMs, endsAt: clock.monotonicMs() + lengthMs })
})

const isDue = ({ beatId }: BeatRecord) =>
  !RemovedBeatsManager.has(beatId) && (pauses.get(beatId)?.endsAt ?? 0) <= clock.monotonicMs()

const releasedAt = ({ releaseDate }: BeatRecord) => normalizeReleaseDate(releaseDate)?.getTime() ?? 0

/** How many more beats may come without being asked for. */
function roomForMore(): number {
  const { pendingCount, inFlightCount } = BeatDownloadQueueManager.getState()
  const { downloadedCount } = DownloadedBeatsManager.getState()
  return connection.savesData()
    ? 0
    : Math.max(0, MOST_UNASKED - downloadedCount - pendingCount - inFlightCount)
}

/** The makers have withdrawn them: nobody could remove them any more. */
async function dropWithdrawn(beats: readonly BeatRecord[]) {
  if (beats.length === 0) return
  await DownloadedBeatsManager.whenLoaded()
  const present = new Set(beats.map(({ beatId }) => beatId))
  const withdrawn = Object.keys(DownloadedBeatsManager.getDownloadedMap()).filter(
    beatId =>
      !present.has(beatId) &&
      !BUNDLED_BEAT_IDS.includes(beatId) &&
      PlaybackManager.getCurrentTrack()?.beatId !== beatId,
  )
  if (withdrawn.length === 0) return
  for (const beatId of withdrawn) await BeatFileStore.deletePath(BeatFileStore.getBeatPath(beatId))
  await DownloadedBeatsManager.forget(withdrawn)
}

function wantAgain(beats: readonly BeatRecord[]) {
  isStorageFull = false
  for (const { beatId } of beats) if (RemovedBeatsManager.has(beatId)) void RemovedBeatsManager.remove(beatId)
}

/** Fetches and removes beats: at the player's wish, or by itself. */
export const BeatDownloads = {
  /** The player wants this beat now. Resolves when it is on the device, rejects when it cannot be had. */
  fetchNow(beat: BeatRecord): Promise<void> {
    wantAgain([beat])
    BeatDownloadQueueManager.enqueueOne(beat)
    return BeatDownloadQueueManager.awaitBeat(beat.beatId)
  },
  fetchAll(beats: readonly BeatRecord[]): void {
    wantAgain(beats)
    BeatDownloadQueueManager.enqueue(beats)
  },
  /** Without being asked: replaced sounds, and the newest beats up to a limit. Answers how many were new. */
  offer(beats: readonly BeatRecord[]): number {
    const replaced = BeatDownloads.renew(beats.filter(BeatSounds.isReplaced))
    const room = roomForMore()
    if (room === 0) return replaced
    const isWelcome = ({ beatId }: BeatRecord) =>
      !DownloadedBeatsManager.isDownloaded(beatId) && !RemovedBeatsManager.has(beatId)
    const newest = beats.filter(isWelcome).sort((a, b) => releasedAt(b) - releasedAt(a))
    return replaced + BeatDownloads.renew(newest.slice(0, room)) // those that have just failed keep their place
  },
  /** Beats that the device had. What was removed, or has just failed, waits. Answers how many were new. */
  renew: (beats: readonly BeatRecord[]): number =>
    isStorageFull ? 0 : BeatDownloadQueueManager.enqueue(beats.filter(isDue)),
  /** Fetches anew whatever the makers have replaced; until the new sound is there the old one plays. */
  async followCatalogue(beats: readonly BeatRecord[]): Promise<void> {
    await dropWithdrawn(beats)
    await BeatSounds.compare(beats)
    BeatDownloads.renew(beats.filter(BeatSounds.isReplaced))
  },
  /** The track's file was on the device once, and is to be fetched again. */
  isMissing: (track: Track): boolean =>
    track.beatId !== undefined &&
    trackAddress(track) === BeatFileStore.getBeatPath(track.beatId) &&
    !DownloadedBeatsManager.isDownloaded(track.beatId),
  canRemove: (beatId: string): boolean => !BUNDLED_BEAT_IDS.includes(beatId),
  /** Rejects when the device does not let go of the file. */
  async remove(beatId: string): Promise<void> {
    const path = BeatFileStore.getBeatPath(beatId)
    await BeatFileStore.deletePath(path)
    if (await BeatFileStore.exists(path)) throw new Error('The file is still there')
    await RemovedBeatsManager.add(beatId)
    await DownloadedBeatsManager.markNotDownloaded(beatId)
  },
}
