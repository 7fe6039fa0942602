import type { WordPack } from '@/words'
import { toCSV } from './exportList'

test('an exported list quotes what holds a comma', () => {
  const words = [{ word: 'salt, pepper', familyId: 1 }, { word: 'step' }]
  const list = {
    name: 'Food',
    description: 'Say "yum"',
    difficultyLevel: 1,
    tags: ['a', 'b'],
    publicList: true,
    words,
  }
  expect(toCSV(list as unknown as WordPack).split('\n')).toEqual([
    'name,Food',
    'description,"Say ""yum"""',
    'difficulty,1',
    'tags,"a, b"',
    'publiclist,TRUE',
    '',
    'word,familyId',
    '"salt, pepper",1',
    'step,',
  ])
})
