import { looseKey, strictKey, toCodes } from './phonemes.mjs'

/**
 * The dictionary as the app reads it: one file of number arrays, used where they lie, nothing to parse.
 *
 * Words are numbered by rhyme. A family is all words with one loose key; it lies together, and in it each
 * group of words with one strict key lies together, the most common word first. A word's perfect rhymes,
 * by its strict key as by its tail key, are therefore groups of its own family, and its near rhymes the rest.
 *
 * Little-endian, in this order and without gaps:
 *   Uint32  header[8]: format, words, groups, families, bytes of wordBytes, groupKeys, familyKeys; 0
 *   Uint32  wordStart[words + 1]         where the word's bytes start in wordBytes
 *   Uint32  byText[words]                word numbers in ascending order of their texts
 *   Uint32  groupStart[groups + 1]       the group's first word
 *   Uint32  groupKeyStart[groups + 1]    where its key starts in groupKeys
 *   Uint32  familyStart[families + 1]    the family's first group
 *   Uint32  familyKeyStart[families + 1] where its key starts in familyKeys
 *   Uint16  familyOrder[words]           the family's words by how common they are: the k-th of a family
 *                                        that starts at word s is s + familyOrder[s + k]
 *   Uint16  info[words]                  Zipf frequency x 100 in the low 15 bits (0: none); high bit: a name
 *   Uint8   wordBytes                    for each word its text in ASCII, then its phonemes, each + 128
 *   Uint8   groupKeys, familyKeys        phonemes, not raised
 * Phonemes are numbers of the PHONEMES table. Families stand in ascending order of their keys, and so do the
 * groups of a family (byte by byte, the shorter first), so that a key is found by halving. Words that are
 * equally common stand in ascending order of their texts. Words that are no rhymes come first, under an empty key and
 * in no order of their own: those without a vowel ("hmm"), and those that are never heard.
 */
const FORMAT = 1
const PHONEME_MARK = 128

const compareKeys = (a, b) => {
  for (let i = 0; i < a.length && i < b.length; i++) if (a[i] !== b[i]) return a[i] - b[i]
  return a.length - b.length
}
const compareTexts = (a, b) => (a < b ? -1 : a > b ? 1 : 0)
const mostCommonFirst = (a, b) => b.zipf - a.zipf || compareTexts(a.text, b.text)

/** `dictionary` maps a word to { p, z }; `names` and `unheard` are sets of words. */
export function encodeDictionary(dictionary, names, unheard) {
  const words = Object.entries(dictionary).map(([text, { p, z = 0 }]) => {
    const phonemes = toCodes(p)
    const zipf = Math.round(z * 100)
    if (!(zipf >= 0 && zipf < 0x8000)) throw new Error(`"${text}" has no sensible frequency: ${z}`)
    const keyBy = keyOf => (unheard.has(text) ? null : keyOf(phonemes)) ?? []
    return { text, phonemes, zipf, group: keyBy(strictKey), family: keyBy(looseKey) }
  })

  words.sort(
    (a, b) => compareKeys(a.family, b.family) || compareKeys(a.group, b.group) || mostCommonFirst(a, b),
  )
  words.forEach((word, number) => {
    word.number = number
  })
  const families = runs(words, word => word.family)
  const groups = families.map(family => runs(family, word => word.group))
  const allGroups = groups.flat()

  const familyOrder = families.flatMap(family => {
    const start = family[0].number
    return family.toSorted(mostCommonFirst).map(word => word.number - start)
  })
  const wordBytes = words.map(({ text, phonemes }) => [
    ...Buffer.from(text, 'latin1'),
    ...phonemes.map(code => code + PHONEME_MARK),
  ])
  const groupKeys = allGroups.map(group => group[0].group)
  const familyKeys = families.map(family => family[0].family)
  const bytes = [wordBytes, groupKeys, familyKeys].map(lists => Uint8Array.from(lists.flat()))

  return joined([
    Uint32Array.of(FORMAT, words.length, allGroups.length, families.length, ...bytes.map(b => b.length), 0),
    startsOf(wordBytes),
    Uint32Array.from(words.toSorted((a, b) => compareTexts(a.text, b.text)).map(word => word.number)),
    startsOf(allGroups),
    startsOf(groupKeys),
    startsOf(groups),
    startsOf(familyKeys),
    Uint16Array.from(familyOrder),
    Uint16Array.from(words.map(word => word.zipf + (names.has(word.text) ? 0x8000 : 0))),
    ...bytes,
  ])
}

/** Cuts a sorted list where the key changes. */
function runs(words, keyOf) {
  const found = []
  for (const word of words) {
    const run = found.at(-1)
    if (run && compareKeys(keyOf(run[0]), keyOf(word)) === 0) run.push(word)
    else found.push([word])
  }
  return found
}

function startsOf(lists) {
  const starts = new Uint32Array(lists.length + 1)
  lists.forEach((list, i) => {
    starts[i + 1] = starts[i] + list.length
  })
  return starts
}

const joined = arrays => Buffer.concat(arrays.map(a => Buffer.from(a.buffer, a.byteOffset, a.byteLength)))
