/** Nothing but capitals can differ in these, and most words are of this kind. */
const ONE_PLAIN_WORD = /^[!-_a-~]*$/
/** Phones are slow to take letters apart, and these have no parts. */
const PLAIN_LETTERS = /^[ -~]*$/
const APOSTROPHES = /[‘’‛ʼʹ′＇`´]/g
/** Accents, and what comes along unseen when text is copied. */
const UNSEEN = /[\u0300-\u036f\ufe00-\ufe0f\p{Cf}]/gu

/** "™" comes apart into capitals. */
const inPlainLetters = (text: string) => text.normalize('NFKD').replace(UNSEEN, '').toLowerCase()

/**
 * What counts of a text when it is compared or searched: "Beyoncé" is "beyonce", "Don’t " is "don't".
 * Wherever two texts may be the same, both go through here.
 */
export function plainText(text: string): string {
  const lower = text.toLowerCase()
  if (ONE_PLAIN_WORD.test(lower)) return lower
  const even = lower.replace(APOSTROPHES, "'")
  const letters = PLAIN_LETTERS.test(even) ? even : inPlainLetters(even)
  return letters.replace(/\s+/g, ' ').trim()
}
