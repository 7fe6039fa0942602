import { Logger } from '@/core'
import { openAddress } from '@/platform/links'

/** Opens a page beside the console. */
export function openExternalLink(url: string): void {
  void openAddress(url).then(isOpen => {
    if (!isOpen) Logger.warn('[DataSystemsScreen]', 'Failed to open external link', url)
  })
}
