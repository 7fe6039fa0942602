/*
 * Writes an edited list to the local store, unless the stored copy holds a change the editor does
 * not know of. Then the player decides which version stays.
 */
import type { SaveOptions } from '@/components/editor'
import type { WordList } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { LocalWordListStore } from '@/words'

const KEEP_BOTH = 'Keep both'
const REPLACE = 'Replace it'

/** Stores a list that was edited here. What another tab has changed since is not lost unasked. */
export async function saveList(
  list: WordList,
  { automatic, knows }: SaveOptions<WordList>,
): Promise<WordList> {
  const newest = LocalWordListStore.getById(list.id)
  // A list without a stored copy has nothing to overwrite.
  if (!newest || knows(newest)) return LocalWordListStore.upsert(list)
  // Nobody asked for an automatic save, so it gives way without a question.
  if (automatic) return newest
  const answer = await dialogs.ask({
    title: 'This list has changed',
    message: `“${newest.name}” was saved in another tab while you edited it here. You can keep both as two lists.`,
    buttons: [
      { text: KEEP_BOTH, style: 'success' },
      { text: REPLACE, style: 'destructive' },
      { text: 'Cancel', style: 'cancel' },
    ],
  })
  if (answer === REPLACE) return LocalWordListStore.upsert(list)
  if (answer === KEEP_BOTH) return LocalWordListStore.upsert({ ...list, id: '', name: `${list.name} (2)` })
  // Reached by any other answer, so that the caller cannot take the list for stored.
  throw new Error('Not saved yet: another tab has changed this list.')
}
