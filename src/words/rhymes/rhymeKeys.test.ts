import { getLooseRhymeKey, getStrictRhymeKey, getTailRhymeKey, promoteStresslessKey } from './rhymeKeys'

test.each([
  ['a', 'AH0', 'AH0', 'AH0', 'AH0'],
  ['abacus', 'AE1 B AH0 K AH0 S', 'AE1|B|AH0|K|AH0|S', 'AE1|AH0|AH0|S', 'AE1|B|AH0|K|AH0|S'],
  ['aardvark', 'AA1 R D V AA2 R K', 'AAR1|R|D|V|AAR2|R|K', 'AAR1|R|K', 'AAR1|R|K'],
  ['acrobat', 'AE1 K R AH0 B AE2 T', 'AE1|K|R|AH0|B|AE2|T', 'AE1|T', 'AE1|T'],
  ['abandon', 'AH0 B AE1 N D AH0 N', 'AET1|N|D|AH0|N', 'AET1|AH0|N', 'AET1|N|D|AH0|N'],
  ['aboard', 'AH0 B AO1 R D', 'AOR1|R|D', 'AOR1|R|D', 'AOR1|R|D'],
  ['abroad', 'AH0 B R AO1 D', 'AA1|D', 'AA1|D', 'AA1|D'],
  ['two primary stresses', 'B IY1 T D AW1 N', 'IY1|T|D|AW1|N', 'AW1|N', 'AW1|N'],
  ['no vowel', 'HH M', undefined, undefined, undefined],
])('%s has its strict, loose and tail key', (_, spoken, strict, loose, tail) => {
  const phonemes = spoken.split(' ')
  expect(getStrictRhymeKey(phonemes)).toBe(strict)
  expect(getLooseRhymeKey(phonemes)).toBe(loose)
  expect(getTailRhymeKey(phonemes)).toBe(tail)
})

test.each([
  ['AH0', 'AH1'],
  ['AOR0|R|G', 'AOR1|R|G'],
  ['AE1|T', 'AE1|T'],
  ['K|AH0', 'K|AH0'],
  ['', ''],
  [undefined, undefined],
])('the key %s is filed under %s', (key, filed) => expect(promoteStresslessKey(key)).toBe(filed))
