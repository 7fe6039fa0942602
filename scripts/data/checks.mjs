/** The build stops here rather than hand out lists that are incomplete or out of order. */
function expectEqual(what, actual, expected) {
  const [found, wanted] = [actual, expected].map(value => JSON.stringify(value))
  if (found !== wanted) throw new Error(`${what}: expected ${wanted}, found ${found}`)
}

const LIST_SIZES = {
  banned: 236,
  profanityStrong: 87,
  sexual: 326,
  profanity: 23,
  toilet: 24,
  singleLetters: 24,
}

export function checkContentFilters(filters, seeds) {
  const sizes = Object.fromEntries(Object.entries(filters).map(([name, words]) => [name, words.length]))
  expectEqual('Sizes of the content filters', sizes, LIST_SIZES)
  const words = Object.values(filters).flat()
  expectEqual('Words in two content filters', words.length - new Set(words).size, 0)
  for (const [name, list] of Object.entries(filters)) expectEqual(`Order of ${name}`, list, list.toSorted())

  expectEqual('Odd words in the content filters', words.filter(word => !/^[a-z0-9'-]+$/.test(word)).length, 0)
  const seedsIn = name => filters[name].filter(word => seeds[word]).length
  expectEqual('Seeds of each list', [seedsIn('profanityStrong'), seedsIn('sexual')], [58, 109])
  const lengths = Object.values(seeds).map(phonemes => phonemes.length)
  expectEqual('Seeds too short or too long', lengths.filter(length => length < 3 || length > 11).length, 0)
}

export function checkBasicPack({ words }, dictionary) {
  const countBy = field => {
    const counts = {}
    for (const word of words) counts[word[field]] = (counts[word[field]] ?? 0) + 1
    return Object.entries(counts).sort(([a], [b]) => (a < b ? -1 : 1))
  }
  expectEqual('Basic words', new Set(words.map(({ word }) => word)).size, 134)
  const kinds = [
    ['adjective', 22],
    ['adverb', 6],
    ['noun', 82],
    ['verb', 24],
  ]
  expectEqual('Kinds of basic words', countBy('category'), kinds)
  expectEqual('Syllables of basic words', countBy('syllableCount'), Object.entries({ 1: 105, 2: 27, 3: 2 }))
  const syllables = word => dictionary[word]?.p.filter(phoneme => /\d/.test(phoneme)).length
  const wrong = words.filter(({ word, syllableCount }) => syllables(word) !== syllableCount)
  expectEqual('Basic words with wrong syllables', wrong, [])
}

/** `wordInfo` has a line for each word that it can tell something of. */
export function checkMeanings(wordLists, wordInfo) {
  const told = new Set(wordInfo.split('\n').map(line => line.split('\t')[0]))
  const words = wordLists.flatMap(({ families }) => families.flatMap(family => family.split(/[ /]/)))
  expectEqual(
    'Words of lists without a meaning',
    words.filter(word => !told.has(word)),
    [],
  )
}

export function checkStarterContent({ beats, artists, genresMoods }) {
  const { genres, moods } = genresMoods.master
  const all = Object.values(beats)
  const unknown = (used, known) => [...new Set(used)].filter(word => word && !known.includes(word))
  const usedGenres = all.flatMap(beat => beat.beatGenres ?? beat.beatGenre)
  const usedMoods = all.flatMap(beat => beat.beatMoods ?? beat.beatMood)
  const artistIds = all.map(beat => beat.artistId)
  expectEqual('Artists that do not exist', unknown(artistIds, Object.keys(artists)), [])
  expectEqual('Genres not in the list', unknown(usedGenres, genres), [])
  expectEqual('Genres without a beat', unknown(genres, usedGenres), [])
  expectEqual('Moods not in the list', unknown(usedMoods, moods), [])
}
