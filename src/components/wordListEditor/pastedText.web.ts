import type { TextInput } from '@/design'

/** A browser's field loses the line breaks of what is pasted. `take` answers whether it has used the text itself. */
export function onPastedText(field: TextInput | null, take: (text: string) => boolean) {
  const input = field as unknown as HTMLInputElement | null
  const paste = (event: ClipboardEvent) => {
    if (take(event.clipboardData?.getData('text/plain') ?? '')) event.preventDefault()
  }
  input?.addEventListener('paste', paste)
  return () => input?.removeEventListener('paste', paste)
}
