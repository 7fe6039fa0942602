const MARKS = /[^\p{L}\p{N}']+/u
const OWNER = /'s?$/
const HISSING = /(s|x|z|ch|sh|o)$/
/** "Stop" and "hum" double their last letter before an ending; "pass" has both of its own. */
const DOUBLING = /^[^aeiou]*[aeiou][^aeiouwxy]$/
const DOUBLED = /([^aeious])\1$/

/** What only looks as if an unwanted word were in it. */
const HARMLESS = [
  'sexes|cocked|cocking|pricked|pricking|retarding|cummings|koons|kooning|gookin|faggoting|same sex',
  'blue tit|tit for tat|half cock|cock a doodle doo|cock a hoop|cock and bull|pussy willow|moby dick|pee wee',
  'homo sapiens|homo erectus|homo habilis|genus homo|ecce homo|cum laude|doo wop|honky tonk|spick? and span|sixty nine',
].join('|')
const HARMLESS_WORDS = new RegExp(`(^|[^a-z'])(${HARMLESS.replaceAll(' ', '[ -]')})s?(?![a-z])`, 'g')

export const withoutHarmless = (text: string) => text.replace(HARMLESS_WORDS, '$1 ').trim()

/**
 * What a text may be an unwanted word in: the whole, also without the marks in it, and each word of a phrase.
 * A letter counts only alone.
 */
export function piecesOf(text: string): string[] {
  const words = text.split(MARKS)
  if (words.length < 2) return [text]
  const joined = text.includes(' ') ? [] : [words.join('')]
  return [text, ...joined, ...words.filter(word => word.length > 1)]
}

/** The word, and what it may be a regular form of: "stopped", "stoppin'" and "stops" come from "stop". */
export function basesOf(word: string): string[] {
  const own = word.replace(OWNER, '')
  const stem = own.replace(/(ed|ing?)$/, '')
  const bases = stem === own ? singularsOf(own) : [`${stem}e`]
  if (stem !== own && !DOUBLING.test(stem)) bases.push(stem, stem.replace(DOUBLED, '$1'))
  return [word, ...[own, ...bases].filter(base => base.length > 1)]
}

function singularsOf(word: string): string[] {
  if (!/[^s]s$/.test(word)) return []
  const [withoutS, withoutEs] = [word.slice(0, -1), word.slice(0, -2)]
  if (word.endsWith('ies')) return [withoutS, `${word.slice(0, -3)}y`]
  return word.endsWith('es') && HISSING.test(withoutEs) ? [withoutS, withoutEs] : [withoutS]
}
