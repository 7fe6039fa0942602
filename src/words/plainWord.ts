import { plainText } from '@/core'

const WORD = /^[a-z']*$/
const MARKS_AROUND = /^[^\p{L}\p{N}']+|[^\p{L}\p{N}']+$/gu
const IN_QUOTES = /^'([^']+)'$/

/**
 * A word as dictionaries and lists have it, whatever stands around it: phones type "moon. " when the blank is pressed
 * twice. The apostrophes of "'cause" and "stackin'" belong to the word.
 */
export function plainWord(text: string): string {
  if (WORD.test(text)) return text
  return plainText(text).replace(MARKS_AROUND, '').replace(IN_QUOTES, '$1')
}
