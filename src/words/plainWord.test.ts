import { plainText } from '@/core'
import { plainWord } from './plainWord'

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
