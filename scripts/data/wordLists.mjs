import { isVowel, strictKey, toCodes } from './phonemes.mjs'

/** A keyword is worth drawing when it has this many rhymes. */
const RHYMES_NEEDED = 3
const RHYMES_OF_KEYWORDS = 7
const RAREST = 2.8
const WRITTEN_AT = { type: 'firestore/timestamp/1.0', seconds: 1_704_067_200, nanoseconds: 0 }

const isWord = text => /^[a-z]{2,}$/.test(text) && /[aeiouy]/.test(text)

/**
 * The words that lists may use, by rhyme, the most common first: clean, no names, in their basic form. Words
 * that sound the same from before the rhyme on ("light", "delight") share an `onset`.
 */
export function findRhymingWords(dictionary, { ordinary, baseOf, ownZipf, leftOut }) {
  const keyOf = phonemes => String(strictKey(phonemes))
  const words = Object.keys(dictionary)
    .filter(word => ownZipf.get(word) >= RAREST && isWord(word) && ordinary.has(word))
    .filter(word => !leftOut.has(word) && (!baseOf.has(word) || word.endsWith('ing')))
    .map(word => ({ word, zipf: ownZipf.get(word), phonemes: toCodes(dictionary[word].p) }))
    .sort((a, b) => b.zipf - a.zipf)
  const starts = new Set(words.map(({ phonemes }) => consonantsBefore(phonemes, phonemes.findIndex(isVowel))))

  const families = new Map()
  for (const { word, zipf, phonemes } of words) {
    const key = keyOf(phonemes)
    const rhymeStart = phonemes.length - strictKey(phonemes).length
    // "Inside" rhymes from "s" on: no word starts with "ns".
    let onset = consonantsBefore(phonemes, rhymeStart)
    while (onset.includes(' ') && !starts.has(onset)) onset = onset.slice(onset.indexOf(' ') + 1)
    if (!families.has(key)) families.set(key, [])
    families.get(key).push({ word, zipf, syllables: syllablesOf(word, phonemes), onset })
  }
  return { families, familyOf: word => families.get(keyOf(toCodes(dictionary[word].p))) ?? [] }
}

/** "Fire" and "hour" are written with two, and rapped on one beat. */
function syllablesOf(word, phonemes) {
  const isDrawnOut = /(ire|our)$/.test(word) && phonemes.slice(-2).every(isVowel)
  return phonemes.filter(isVowel).length - Number(isDrawnOut)
}

function consonantsBefore(phonemes, end) {
  const start = phonemes.slice(0, end).findLastIndex(isVowel) + 1
  return phonemes.slice(start, end).join(' ')
}

/** Of words with one onset only the first stays: "light" and "delight" are no rhymes. */
const withOwnSound = words =>
  words.filter((word, i) => words.findIndex(({ onset }) => onset === word.onset) === i)

const textOf = words => words.map(({ word }) => word).join(' ')

/** Families stay short texts: as objects, thousands of words would hold up the page when they are read. */
function toWordList({ id, name, description, tags, wordListType = 'Themes', difficulty = 1 }, families) {
  return {
    id,
    name,
    description,
    tags,
    wordListType,
    ownerId: 'system',
    publicList: true,
    difficulty,
    schemaVersion: 2,
    complexityVersion: 2,
    createdAt: WRITTEN_AT,
    updatedAt: WRITTEN_AT,
    releaseDate: WRITTEN_AT,
    preShipped: true,
    families,
  }
}

/** All built-in lists. `choices` holds their names and what makes them. */
export function makeWordLists({ familyLists, keywordLists, basicPack }, rhymingWords) {
  const basic = {
    ...basicPack,
    tags: ['starter'],
    wordListType: 'Core',
    difficulty: 0,
    keywords: basicPack.words.map(({ word }) => word).join(' '),
  }
  return [
    ...familyLists.map(settings => makeFamilyList(settings, rhymingWords)),
    ...[basic, ...keywordLists].map(settings => makeKeywordList(settings, rhymingWords)),
  ]
}

/** A list of whole families: every word can be drawn and answers the others. */
function makeFamilyList(settings, { families }) {
  const { rarest, syllables, smallestFamily, largestFamily } = settings
  const chosen = [...families.values()]
    .map(family => family.filter(word => word.zipf >= rarest && syllables.includes(word.syllables)))
    .map(family => withOwnSound(family).slice(0, largestFamily))
    .filter(family => family.length >= smallestFamily)
    .sort((a, b) => b.length - a.length)
  return toWordList(settings, chosen.map(textOf))
}

/** A list of chosen keywords: what rhymes with them is offered as an answer but never drawn. */
function makeKeywordList(settings, { familyOf }) {
  const byFamily = new Map()
  for (const word of settings.keywords.split(' '))
    byFamily.set(familyOf(word), [...(byFamily.get(familyOf(word)) ?? []), word])
  const families = [...byFamily].map(([family, drawn]) => {
    const own = family.filter(({ word }) => drawn.includes(word))
    const others = family.filter(({ word }) => !drawn.includes(word))
    const rhymes = withOwnSound([...own, ...others]).filter(({ word }) => !drawn.includes(word))
    if (drawn.length - 1 + rhymes.length < RHYMES_NEEDED) {
      throw new Error(`${settings.name}: "${drawn}" has too few rhymes`)
    }
    return `${drawn.join(' ')}/${textOf(rhymes.slice(0, RHYMES_OF_KEYWORDS))}`
  })
  return toWordList(settings, families)
}
