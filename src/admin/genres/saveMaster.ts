import { FirestoreService } from '@/admin/content'
import { ConsoleData, saveOver } from '@/admin/data'
import type { SaveOptions } from '@/components/editor'
import { dedupeTrimmed, normalizeList } from './tagLists'

export interface Master {
  genres: readonly string[]
  moods: readonly string[]
}

export const toMaster = (stored: { genres?: unknown; moods?: unknown } | null): Master => ({
  genres: normalizeList(stored?.genres),
  moods: normalizeList(stored?.moods),
})

export const cleaned = ({ genres, moods }: Master): Master => ({
  genres: dedupeTrimmed(genres),
  moods: dedupeTrimmed(moods),
})

/** Answers with the lists as they are stored now. */
export async function saveMaster(
  draft: Master,
  { before }: Pick<SaveOptions<Master>, 'before'>,
): Promise<Master> {
  const master = cleaned(draft)
  await saveOver({
    name: 'Genres & Moods',
    isAsOpened: stored => JSON.stringify(toMaster(stored)) === JSON.stringify(before),
    write: options => FirestoreService.saveGenresMoodsMaster(master, options),
  })
  ConsoleData.setGenresMoods(master)
  return master
}
