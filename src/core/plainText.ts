/** Nothing but capitals can differ in these, and most words are of this kind. */
const ONE_PLAIN_WORD = /^[!-_a-~]*$/
/** Phones are slow to take letters apart, and these have no parts. */
const PLAIN_LETTERS = /^[ -~]*$/
const APOSTROPHES = /[‘’‛ʼʹ′＇`´]/g
const ACCENTS = /[\u0300-\u036f]/g
/** What comes along when text is copied. */
const UNSEEN = /[\ufe00-\ufe0f\p{Cf}]/gu

/** "™" comes apart into capitals. */
const withoutUnseen = (text: string) => text.normalize('NFKC').replace(UNSEEN, '').toLowerCase()

/** As `plainText`, but with its accents: "schön" and "schon" are two words. */
export function accentedText(text: string): string {
  const lower = text.toLowerCase()
  if (ONE_PLAIN_WORD.test(lower)) return lower
  const even = lower.replace(APOSTROPHES, "'")
  const letters = PLAIN_LETTERS.test(even) ? even : withoutUnseen(even)
  return letters.replace(/\s+/g, ' ').trim()
}

/**
 * What counts of a text when it is compared or searched: "Beyoncé" is "beyonce", "Don’t " is "don't".
 * Wherever two texts may be the same, both go through here.
 */
export function plainText(text: string): string {
  const accented = accentedText(text)
  return PLAIN_LETTERS.test(accented) ? accented : accented.normalize('NFKD').replace(ACCENTS, '')
}
