import type { TextInput } from '@/design'

/** Phones keep the line breaks of a pasted text, and report it as typed. */
export const onPastedText = (_field: TextInput | null, _take: (text: string) => boolean) => () => {}
