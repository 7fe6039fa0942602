/*
 * Builds the diagnostics text from the current playback state and passes it to shareFile as a JSON
 * file. A returned 'failed' and a thrown error both end in a dialog.
 */
import { PlaybackState } from '@/components/playback'
import { messageOf } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { shareFile } from '@/platform/shareFile'
import { diagnosticsExport } from './diagnosticsExport'

const FILE = { name: 'debug-diagnostics.json', type: 'application/json' }

export async function handleExportDiagnostics() {
  try {
    const text = diagnosticsExport(PlaybackState.getState())
    if ((await shareFile({ ...FILE, text })) !== 'failed') return
    await dialogs.tell('Export Failed', 'The file could not be shared. Please try again.')
  } catch (error) {
    await dialogs.tell('Export Failed', messageOf(error))
  }
}
