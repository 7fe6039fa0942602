import {
  decomposeCompound,
  getLastToken,
  lookupWithSuffixFallback,
  lookupWord,
  type PronunciationEntry,
} from './pronunciations'

const words = new Map<string, PronunciationEntry>(
  ["rock'n", 'cant', 'able', 'ble', 'car', 'carp', 'pet', 'et', 'constructor'].map(word => [
    word,
    { p: [word] },
  ]),
)

test.each([
  ["Rock'n!", "rock'n"],
  ["can't", 'cant'],
  ['constructor', 'constructor'],
  ['toString', undefined],
  ['__proto__', undefined],
])('%s is looked up as %s', (word, found) => expect(lookupWord(words, word)?.[0]).toBe(found))

test('an unknown word sounds like its longest known ending of three letters or more', () => {
  expect(lookupWithSuffixFallback(words, 'unable')).toEqual({ phonemes: ['able'], suffix: 'able' })
  expect(lookupWithSuffixFallback(words, 'dib-ble')).toEqual({ phonemes: ['ble'], suffix: 'ble' })
  expect(lookupWithSuffixFallback(words, 'bet')).toBeUndefined()
  expect(lookupWithSuffixFallback(words, 'car')).toEqual({ phonemes: ['car'] })
})

test('a compound splits after its shortest known beginning', () => {
  expect(decomposeCompound(words, 'Carpet')).toEqual({ left: 'car', right: 'pet' })
  expect(decomposeCompound(words, 'caret')).toBeUndefined()
})

test.each([
  ['rock-solid beat', 'beat'],
  ['beat-', 'beat'],
  ['   ', '   '],
])('the last word of "%s" is "%s"', (text, last) => expect(getLastToken(text)).toBe(last))
