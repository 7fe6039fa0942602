import type { ShareFile } from './types'

/** Long enough for the browser to have read the file. */
const KEEP_MS = 60_000

export const shareFile: ShareFile = async ({ name, text, type }) => {
  const address = URL.createObjectURL(new Blob([text], { type }))
  const link = document.createElement('a')
  link.href = address
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(address), KEEP_MS)
  return 'downloaded'
}
