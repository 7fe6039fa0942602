import { looseKey, strictKey, toCodes } from './phonemes.mjs'

/**
 * The dictionary as the app reads it: one file of number arrays, used where they lie, nothing to parse.
 *
 * Words are numbered by rhyme. A family is all words with one loose key; it lies together, and in it each
 * group of words with one strict key lies together, the most common word first. A word's perfect rhymes,
 * by its strict key as by its tail key, are therefore groups of its own family, and its near rhymes the rest.
 *
 * Little-endian, in this order and without gaps:
 *   Uint32  header[8]: format, words, groups, families, then the bytes of text, phonemes, groupKeys, familyKeys
 *   Uint32  byText[words]          word numbers in ascending order of their texts
 *   Uint16  familyOrder[words]     the family's words by how common they are: the k-th of a family that
 *                                  starts at word s is s + familyOrder[s + k]
 *   Uint16  info[words]            Zipf frequency x 100 in the low 15 bits (0: none); the high bit: a name
 *   Uint16  groupSize[groups]      words in each group
 *   Uint16  familySize[families]   groups in each family
 *   Uint8   textLength[words], phonemeCount[words], groupKeyLength[groups], familyKeyLength[families]
 *   Uint8   text, phonemes, groupKeys, familyKeys
 * Where something starts is the sum of the lengths before it. Texts are ASCII. Phonemes and keys are numbers
 * of the PHONEMES table. Families stand in ascending order of their keys, and so do the groups of a family
 * (byte by byte, the shorter first), so that a key is found by halving. Words that are equally common stand
 * in ascending order of their texts. Words without a vowel ("hmm") come first, under an empty key: they
 * rhyme with nothing.
 */
const FORMAT = 1

const compareKeys = (a, b) => {
  for (let i = 0; i < a.length && i < b.length; i++) if (a[i] !== b[i]) return a[i] - b[i]
  return a.length - b.length
}
const compareTexts = (a, b) => (a < b ? -1 : a > b ? 1 : 0)
const mostCommonFirst = (a, b) => b.zipf - a.zipf || compareTexts(a.text, b.text)

/** `dictionary` maps a word to { p, z }; `names` is a set of words. */
export function encodeDictionary(dictionary, names) {
  const words = Object.entries(dictionary).map(([text, { p, z = 0 }]) => {
    const phonemes = toCodes(p)
    const zipf = Math.round(z * 100)
    return { text, phonemes, zipf, group: strictKey(phonemes) ?? [], family: looseKey(phonemes) ?? [] }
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
  const bytes = lists => Uint8Array.from(lists.flat())
  const text = Buffer.from(words.map(word => word.text).join(''), 'latin1')
  const phonemes = bytes(words.map(word => word.phonemes))
  const groupKeys = bytes(allGroups.map(group => group[0].group))
  const familyKeys = bytes(families.map(family => family[0].family))

  return joined([
    Uint32Array.of(
      FORMAT,
      words.length,
      allGroups.length,
      families.length,
      text.length,
      phonemes.length,
      groupKeys.length,
      familyKeys.length,
    ),
    Uint32Array.from(words.toSorted((a, b) => compareTexts(a.text, b.text)).map(word => word.number)),
    fitted(Uint16Array, familyOrder),
    fitted(
      Uint16Array,
      words.map(word => word.zipf + (names.has(word.text) ? 0x8000 : 0)),
    ),
    fitted(
      Uint16Array,
      allGroups.map(group => group.length),
    ),
    fitted(
      Uint16Array,
      groups.map(family => family.length),
    ),
    fitted(
      Uint8Array,
      words.map(word => word.text.length),
    ),
    fitted(
      Uint8Array,
      words.map(word => word.phonemes.length),
    ),
    fitted(
      Uint8Array,
      allGroups.map(group => group[0].group.length),
    ),
    fitted(
      Uint8Array,
      families.map(family => family[0].family.length),
    ),
    text,
    phonemes,
    groupKeys,
    familyKeys,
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

function fitted(Numbers, values) {
  const array = Numbers.from(values)
  if (array.some((value, i) => value !== values[i]))
    throw new Error(`A value is too large for ${Numbers.name}`)
  return array
}

const joined = arrays => Buffer.concat(arrays.map(a => Buffer.from(a.buffer, a.byteOffset, a.byteLength)))
