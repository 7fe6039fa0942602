import { addressOf } from '@/platform/links'

const INLINE = /^data:(?:\w+\/([\w.-]+))?[^,]*,/

/** Whether a file can be fetched from there: the web, or the text itself. */
export const isFileAddress = (text: string): boolean =>
  INLINE.test(text) || /^https?:/i.test(addressOf(text) ?? '')

/** A short text in place of an address that holds the whole file; nothing for other addresses. */
export function inlineFileText(address: string): string | undefined {
  const [head, type = 'file'] = INLINE.exec(address) ?? []
  if (head === undefined) return undefined
  const bytes = (0.75 * (address.length - head.length)) | 0
  return `‹${type}, ${Math.ceil(bytes / 1024)} KB›`
}
