/*
 * Opens an address without making the caller wait; if it does not open, only the log tells.
 */
import { Logger } from '@/core'
import { openAddress } from '@/platform/links'
import { CONSOLE_TAG } from './tags'

/** Opens a page beside the console. */
export function openExternalLink(url: string): void {
  void openAddress(url).then(isOpen => {
    if (!isOpen) Logger.warn(CONSOLE_TAG, 'Failed to open external link', url)
  })
}
