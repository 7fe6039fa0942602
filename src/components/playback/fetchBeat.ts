import { type BeatRecord, messageOf } from '@/core'
import { BeatCatalogue } from '@/game'
import { dialogs } from '@/platform/dialogs'
import { FileTooLarge, isStorageFull, NotOnServer } from '@/platform/files'
import { BeatDownloads, type Track } from '@/playback'
import { beginChoice } from './newestChoice'

function reasonOf(error: unknown): string {
  if (isStorageFull(error))
    return 'There is no room left on this device. Remove some downloads, then try again.'
  if (error instanceof FileTooLarge) return 'Its file is larger than any beat.'
  if (error instanceof NotOnServer) return 'It is not available at the moment. Try again later.'
  return 'Check your connection, then try again.'
}

/** Brings a beat onto the device and answers whether it is there. Whoever still waits for it hears of a failure. */
export async function fetchBeat(beat: BeatRecord, isWaitedFor = () => true): Promise<boolean> {
  try {
    await BeatDownloads.fetchNow(beat)
    return true
  } catch (error) {
    console.warn('[BeatLibrary] beat-select download failed', beat.beatId, messageOf(error))
    const message = reasonOf(error)
    const title = `“${beat.beatTitle || 'This beat'}” could not be downloaded`
    if (isWaitedFor()) void dialogs.ask({ title, message })
    return false
  }
}

/** A press on a beat whose file was removed brings it back first. Answers whether it may sound now. */
export async function bringBack(track: Track | null | undefined, isWanted = beginChoice()): Promise<boolean> {
  if (!track) return false
  const beat = BeatCatalogue.find(track.beatId) ?? (track as BeatRecord)
  return (await fetchBeat(beat, isWanted)) && isWanted()
}
