/*
 * Turns the stored record into the two lists of a draft, and writes a cleaned draft back through
 * saveOver.
 */
import { type AuditOptions, FirestoreService } from '@/admin/content'
import { saveOver } from '@/admin/data'
import { CONSOLE_TAG } from '@/admin/kit'
import type { SaveOptions } from '@/components/editor'
import { Logger } from '@/core'
import { dedupeTrimmed, normalizeList } from './tagLists'

export interface Master {
  genres: readonly string[]
  moods: readonly string[]
}

/**
 * A null record or a field that is no array gives an empty list; an entry of null becomes an empty
 * text.
 */
export const toMaster = (stored: { genres?: unknown; moods?: unknown } | null): Master => ({
  genres: normalizeList(stored?.genres),
  moods: normalizeList(stored?.moods),
})

export const cleaned = ({ genres, moods }: Master): Master => ({
  genres: dedupeTrimmed(genres),
  moods: dedupeTrimmed(moods),
})

/** Answers with the lists as they are stored now. */
export async function saveMaster(draft: Master, options: SaveOptions<Master>): Promise<Master> {
  // Cleaned once, so that the lists written and the lists returned are the same.
  const master = cleaned(draft)
  const saving = {
    resourceType: 'genresMoodsMaster',
    id: 'master',
    name: 'Genres & Moods',
    hint: 'Refresh to see it.',
    write: (how: AuditOptions) => FirestoreService.saveGenresMoodsMaster(master, how),
  } as const
  // If this rejects, nothing is logged as saved and the error goes to the caller.
  await saveOver(saving, options)
  Logger.info(CONSOLE_TAG, 'Saved genresMoods master')
  return master
}
