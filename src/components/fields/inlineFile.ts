const INLINE = /^data:(?:\w+\/([\w.-]+))?[^,]*,/

/** A short text in place of an address that holds the whole file; nothing for other addresses. */
export function inlineFileText(address: string): string | undefined {
  const [head, type = 'file'] = INLINE.exec(address) ?? []
  if (head === undefined) return undefined
  const bytes = (0.75 * (address.length - head.length)) | 0
  return `‹${type}, ${Math.ceil(bytes / 1024)} KB›`
}

/** Whatever is done to the short text replaces the whole of it: this is what was typed. */
export function typedInPlaceOf(shown: string, text: string): string {
  let start = 0
  while (start < text.length && text[start] === shown[start]) start++
  let kept = 0
  while (kept < text.length - start && text.at(-1 - kept) === shown.at(-1 - kept)) kept++
  return text.slice(start, text.length - kept)
}
