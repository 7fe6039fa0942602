const EMOJI =
  '\\u00A9\\u00AE\\u203C\\u2049\\u2122\\u2139\\u2194-\\u21AA\\u231A-\\u231B\\u2328\\u23CF\\u23E9-\\u23F3\\u23F8-\\u23FA\\u24C2\\u25AA-\\u25AB\\u25B6\\u25C0\\u25FB-\\u25FE\\u2600-\\u27BF\\u2934-\\u2935\\u2B00-\\u2BFF\\u3030\\u303D\\u3297\\u3299\\u{1F000}-\\u{1FAFF}'
/** What joins several of them into one picture. */
const JOINERS = '\\u200D\\u20E3\\uFE00-\\uFE0F'
const LEADING_EMOJI = new RegExp(`^[${EMOJI}][${EMOJI}${JOINERS}]*`, 'u')

/** Sorts names by their first letter, whatever picture stands before it. */
export const nameSortKey = (name: unknown): string =>
  String(name ?? '')
    .trimStart()
    .replace(LEADING_EMOJI, '')
    .trimStart()
    .toLowerCase()
