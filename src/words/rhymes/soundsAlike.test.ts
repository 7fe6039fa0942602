import { RhymeManager } from './RhymeManager'
import { soundsAlike } from './soundsAlike'

const PHONEMES: Record<string, string> = {
  night: 'N AY1 T',
  knight: 'N AY1 T',
  girl: 'G ER1 L',
  cowgirl: 'K AW1 G ER2 L',
  rain: 'R EY1 N',
  train: 'T R EY1 N',
  all: 'AO1 L',
  recall: 'R IH0 K AO1 L',
}

test.each([
  ['night', 'knight', true],
  ['cowgirl', 'girl', true],
  ['homegirl', 'girl', true],
  ['rain', 'train', false],
  ['all', 'recall', false],
  ['night', 'girl', false],
])('%s and %s are one word: %s', (word, other, isOne) => {
  jest.spyOn(RhymeManager, 'getPhonemes').mockImplementation(text => PHONEMES[text]?.split(' '))
  expect(soundsAlike(word, other)).toBe(isOne)
  expect(soundsAlike(other, word)).toBe(isOne)
})
