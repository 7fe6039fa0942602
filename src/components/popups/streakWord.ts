/**
 * Spells a streak below 100 in words from two lookup tables and gives anything the tables lack as
 * figures.
 */
const SMALL =
  'Zero One Two Three Four Five Six Seven Eight Nine Ten Eleven Twelve Thirteen Fourteen Fifteen Sixteen Seventeen Eighteen Nineteen'.split(
    ' ',
  )
const TENS = 'Twenty Thirty Forty Fifty Sixty Seventy Eighty Ninety'.split(' ')

/** "Twenty-One" for 21; from 100 on the figures. */
export function streakWord(streak: number): string {
  // For 45 the index is 4 - 2 = 2, "Forty"; below 20 it is negative, finds nothing, and SMALL
  // answers instead.
  const tens = streak < 100 ? TENS[Math.floor(streak / 10) - 2] : undefined
  if (!tens) return SMALL[streak] ?? String(streak)
  const rest = streak % 10
  return rest ? `${tens}-${SMALL[rest]}` : tens
}
