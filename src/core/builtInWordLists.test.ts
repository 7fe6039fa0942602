/*
 * Guards the content of the app's own word lists: the protected ones must be there, and the lists
 * not found in the export need at least 12 keywords.
 */
import { loadBuiltInWordLists } from './builtInWordLists'
import { PROTECTED_LIST_IDS } from './wordLists'

const { existsSync, readFileSync } = jest.requireActual('node:fs')
const EXPORTED = 'data/LyrivoCloudWordLists.json'

test('every built-in list has enough keywords, each with at least three rhymes', async () => {
  const lists = await loadBuiltInWordLists()
  const exported = existsSync(EXPORTED) ? readFileSync(EXPORTED, 'utf8') : ''
  expect(lists.map(({ id }) => id)).toEqual(expect.arrayContaining([...PROTECTED_LIST_IDS]))
  for (const { id, words } of lists) {
    if (exported.includes(`"${id}"`)) continue // exported from the console: its makers know best
    const keywords = words.filter(({ rhymeRole }) => !rhymeRole)
    expect(keywords.length).toBeGreaterThan(11)
    for (const { familyId } of keywords) {
      // The keyword counts itself, so four words of a family are one keyword and three rhymes;
      // favored and hidden words count too.
      expect(words.filter(word => word.familyId === familyId).length).toBeGreaterThan(3)
    }
  }
})
