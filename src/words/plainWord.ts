import { accentedText, plainText } from '@/core'

const WORD = /^[a-z']*$/
const MARKS_AROUND = /^[^\p{L}\p{M}\p{N}']+|[^\p{L}\p{M}\p{N}']+$/gu
const IN_QUOTES = /^'([^']+)'$/

/**
 * A word as the English dictionary has it, whatever stands around it: phones type "moon. " when the blank is pressed
 * twice. The apostrophes of "'cause" and "stackin'" belong to the word.
 */
export const plainWord = (text: string): string => (WORD.test(text) ? text : withoutMarks(plainText(text)))

/** What tells the words of lists and games apart, in every language: "schön" and "schon", "काली" and "काला" are two. */
export function listWord(text: string): string {
  if (WORD.test(text)) return text
  const accented = accentedText(text)
  return withoutMarks(accented) || accented
}

const withoutMarks = (text: string) => text.replace(MARKS_AROUND, '').replace(IN_QUOTES, '$1')
