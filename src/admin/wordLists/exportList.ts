import { CONSOLE_TAG } from '@/admin/kit'
import { escapeCSV } from '@/admin/tables'
import { Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { shareFile } from '@/platform/shareFile'
import { cloudLists, type WordPack } from '@/words'

export const toCSV = ({ name, description, difficultyLevel, tags, publicList, words }: WordPack): string =>
  [
    `name,${escapeCSV(name)}`,
    `description,${escapeCSV(description)}`,
    `difficulty,${difficultyLevel}`,
    `tags,${escapeCSV(tags.join(', '))}`,
    `publiclist,${publicList ? 'TRUE' : 'FALSE'}`,
    '',
    'word,familyId',
    ...words.map(({ word, familyId }) => `${escapeCSV(word)},${familyId ?? ''}`),
  ].join('\n')

/** Hands the list's words to the share sheet, or downloads them. */
export async function exportList(id: string): Promise<void> {
  const list = cloudLists()?.getPack(id)
  if (!list) {
    Logger.error(CONSOLE_TAG, 'Export failed', { id })
    await dialogs.tell('Export Failed', 'Pack not found')
    return
  }
  const outcome = await shareFile({ name: `${list.name} Word List.csv`, text: toCSV(list), type: 'text/csv' })
  if (outcome !== 'failed')
    Logger.info(CONSOLE_TAG, 'Pack exported', { id, words: list.words.length, outcome })
  else {
    Logger.error(CONSOLE_TAG, 'Export failed', { id })
    await dialogs.tell('Export Failed', 'This device could not share the file.')
  }
}
