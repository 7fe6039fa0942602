import { plainText } from '@/core'
import { listWord, plainWord } from './plainWord'

test.each([
  ['Don’t', "don't"],
  ['Beyoncé', 'beyonce'],
  ['ICE  cream', 'ice cream'],
  ['co\u00adpy\u200b', 'copy'],
])('the text "%s" counts as "%s"', (text, plain) => expect(plainText(text)).toBe(plain))

test.each([
  ['moon. ', 'moon'],
  ['“moon”', 'moon'],
  ['‘Moon’', 'moon'],
  ["'cause", "'cause"],
  ['stackin’!', "stackin'"],
  ['...', ''],
])('the typed word "%s" is looked up as "%s"', (typed, word) => expect(plainWord(typed)).toBe(word))

test.each([
  ['Schön', 'schon', false],
  ['papá', 'papa', false],
  ['мой', 'мои', false],
  ['काली', 'काला', false],
  ['🔥', '💧', false],
  ['CAFÉ!', 'cafe\u0301', true],
  ['Don’t ', "don't", true],
])('in a list, "%s" and "%s" are one word: %s', (word, other, isOne) =>
  expect(listWord(word) === listWord(other)).toBe(isOne),
)
