const DIGIT = /^\p{Nd}$/u

/** Every script has its ten digits in a row, and the row begins at a code that ends in 0 or 6. */
function plainDigit(digit: string): string {
  const code = digit.codePointAt(0) ?? 0
  const place = code % 16
  return String(DIGIT.test(String.fromCodePoint(code - place)) ? place : place - 6)
}

/** The digits 0 to 9, a point and a minus, whatever keyboard or script they come from. */
export const plainDigits = (text: string): string =>
  text
    .normalize('NFKC')
    .replace(/\p{Nd}/gu, plainDigit)
    .replace(/[,٫]/g, '.')
    .replace(/[−–]/g, '-')
    .replace(/[\s\p{Cf}]+/gu, ' ')
    .trim()

/** The number with which a typed text begins, such as 120.5 for " 120,5 BPM"; NaN without one. */
export const typedNumber = (text: string): number =>
  Number(/^[+-]?(?:\d+(?:\.\d*)?|\.\d+)/.exec(plainDigits(text))?.[0] ?? Number.NaN)
