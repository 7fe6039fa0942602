import { Logger, messageOf } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { shareFile } from '@/platform/shareFile'
import { type Item, type ShippedContent, TAG } from './ShippedContent'

const LISTS_FILE = 'LyrivoCloudWordLists.json'
const PATTERNS_FILE = 'LyrivoCloudPatterns.json'

/** Moments say what they are, as in every other export of the store. */
function markTimes(_key: string, value: unknown) {
  const { seconds, nanoseconds } = (value ?? {}) as Record<string, unknown>
  const isTime = typeof seconds === 'number' && typeof nanoseconds === 'number'
  return isTime ? { type: 'firestore/timestamp/1.0', seconds, nanoseconds } : value
}

export const toFileText = (items: readonly Item[]) => JSON.stringify(items, markTimes, 2)

async function share(name: string, items: readonly Item[]) {
  const outcome = await shareFile({ name, text: toFileText(items), type: 'application/json' })
  if (outcome === 'failed') throw new Error(`This device could not share ${name}.`)
  return outcome
}

/** Hands out the two files from which the next build takes its content. */
export async function exportFiles(content: ShippedContent): Promise<void> {
  const [lists, patterns] = [content.marked('wordList'), content.marked('pattern')]
  if (lists.length + patterns.length === 0) {
    const message = 'Toggle at least one word list or pattern as pre-shipped before exporting.'
    return void dialogs.tell('Nothing flagged', message)
  }
  try {
    await share(LISTS_FILE, lists)
    const outcome = await share(PATTERNS_FILE, patterns)
    Logger.info(TAG, `Exported ${lists.length} lists + ${patterns.length} patterns`)
    const done = outcome === 'shared' ? 'Shared' : 'Downloaded'
    void dialogs.tell('Exported', `${done} ${LISTS_FILE} and ${PATTERNS_FILE}.`)
  } catch (error) {
    void dialogs.tell('Export failed', messageOf(error))
  }
}
