/** Phonemes as numbers, one byte each, for the compact dictionary and for working out rhyme keys. */

const VOWELS = 'AA AE AH AO AW AY EH ER EY IH IY OW OY UH UW'.split(' ')
const MERGED = 'AOR AAR AET AEG AHR AWR AYR EYR IHR IYR OWR OYR UHR UWR'.split(' ')
const CONSONANTS = 'B CH D DH F G HH JH K L M N NG P R S SH T TH V W Y Z ZH'.split(' ')

/** Vowels first (with stress 0, 1, 2), then the merged vowels, then the consonants. */
export const PHONEMES = [
  ...[...VOWELS, ...MERGED].flatMap(vowel => [`${vowel}0`, `${vowel}1`, `${vowel}2`]),
  ...CONSONANTS,
]
const CODES = new Map(PHONEMES.map((phoneme, code) => [phoneme, code]))
const FIRST_MERGED = VOWELS.length * 3
const FIRST_CONSONANT = FIRST_MERGED + MERGED.length * 3

export const isVowel = code => code < FIRST_MERGED
const isNucleus = code => code < FIRST_CONSONANT
const stressOf = code => code % 3

export function toCodes(phonemes) {
  return phonemes.map(phoneme => {
    const code = CODES.get(phoneme)
    if (code === undefined) throw new Error(`Unknown phoneme "${phoneme}"`)
    return code
  })
}

/** Vowels that sound alike before certain consonants become one. */
function mergedVowel(vowel, next) {
  if (vowel === 'ER') return 'ER'
  if (next === 'R') return vowel === 'AE' || vowel === 'EH' ? 'AET' : `${vowel}R`
  if (vowel === 'AO') return 'AA'
  if (vowel === 'AE') return next === 'N' || next === 'M' ? 'AET' : next === 'NG' ? 'AEG' : 'AE'
  return vowel
}

function normalize(codes) {
  return codes.map((code, i) => {
    if (!isVowel(code)) return code
    const vowel = VOWELS[Math.floor(code / 3)]
    return CODES.get(mergedVowel(vowel, PHONEMES[codes[i + 1]]) + stressOf(code))
  })
}

const lastVowel = (codes, wanted) => codes.findLastIndex(code => isVowel(code) && wanted(stressOf(code)))

/** Every rhyme group is filed as if its first vowel were stressed. */
const withStressedStart = ([first, ...rest]) => [
  isNucleus(first) && stressOf(first) === 0 ? first + 1 : first,
  ...rest,
]

/** Perfect rhymes share everything from the first stressed vowel on. */
export function strictKey(codes) {
  let start = codes.findIndex(code => isVowel(code) && stressOf(code) === 1)
  if (start < 0) start = lastVowel(codes, stress => stress === 2)
  if (start < 0) start = lastVowel(codes, () => true)
  return start < 0 ? null : withStressedStart(normalize(codes).slice(start))
}

/** Near rhymes share the vowels from the last stressed one on, and the closing consonants. */
export function looseKey(codes) {
  let start = lastVowel(codes, stress => stress > 0)
  if (start < 0) start = lastVowel(codes, () => true)
  if (start < 0) return null
  const end = lastVowel(codes, () => true)
  const [first, ...rest] = normalize(codes)
    .slice(start)
    .filter((code, i) => isNucleus(code) || start + i > end)
  return withStressedStart([stressOf(first) === 2 ? first - 1 : first, ...rest])
}
