/*
 * Checks how a pasted text becomes a word list: tsv builds the text from lines with | for tabs,
 * and parseWordListTSV's result or error message is compared. unreadRows gets the same text in the
 * first test, so its complaints can be held against the words that were read. One test feeds the
 * example out of LIST_PROMPT back in, which ties the prompt to the parser.
 */
import { LIST_PROMPT } from './listPrompt'
import { parseWordListTSV, unreadRows } from './parseWordListTSV'

const tsv = (...lines: string[]) => lines.join('\n').replaceAll('|', '\t')
const HEAD = ['name|Café & Co', 'wordlisttype|Themes']

test('a whole text becomes a list, whatever an assistant writes around it', () => {
  const text = tsv(
    'Here is your list, enjoy!',
    '```',
    'name|First',
    ...HEAD,
    'Description|Beans | and steam',
    'publicList|True',
    'difficulty|1',
    'releasedate|2026-06',
    '',
    'Word|familyId|rhymeRole  ',
    'cup|1|Favored',
    'pup|1|keyword',
    'iced tea|-2.5|hidden',
    'lonely',
    'no number|x',
    '|3',
    'ghost|4|hiden',
    '```',
  ).replaceAll('\n', '\r\n')
  // The ghost line is reported although its word is read, because "hiden" is no known role; the
  // closing fence is not reported.
  expect(unreadRows(text)).toEqual(['lonely', 'no number · x', '3', 'ghost · 4 · hiden'])
  // Of two names the later one wins, the difficulty line sets nothing, -2.5 is cut to -2, and a
  // month alone means its first day.
  expect(parseWordListTSV(text)).toEqual({
    id: 'caf-n-co',
    name: 'Café & Co',
    description: 'Beans \t and steam',
    publicList: true,
    wordListType: 'Themes',
    ownerId: 'system',
    schemaVersion: 2,
    releaseDate: new Date('2026-06-01'),
    words: [
      { word: 'cup', familyId: 1, rhymeRole: 'favored' },
      { word: 'pup', familyId: 1 },
      { word: 'iced tea', familyId: -2, rhymeRole: 'hidden' },
      { word: 'ghost', familyId: 4 },
    ],
  })
})

test('without tabs commas separate, but not inside of a description', () => {
  const text = 'name,Rain\nwordlisttype,Themes\ndescription,wet, cold, fun\nword,familyId\ncloud,1'
  expect(parseWordListTSV(text)).toMatchObject({ description: 'wet, cold, fun', words: [{ word: 'cloud' }] })
})

test('a list written as the prompt shows passes', () => {
  // If the prompt loses this example, the empty text is refused and the test fails.
  const example = /^name<TAB>[\s\S]*?^boot<TAB>3$/m.exec(LIST_PROMPT)?.[0] ?? ''
  const list = parseWordListTSV(example.replaceAll('<TAB>', '\t'))
  expect(list).toMatchObject({ id: 'rainy-day-blues', publicList: false, wordListType: 'Themes' })
  expect(list.words.map(({ familyId }) => familyId)).toEqual([1, 2, 3])
})

// Words are checked before the date, so "soon" together with a bad row complains about the rows.
test.each([
  ['  \n ', 'non-empty string'],
  [tsv(...HEAD, 'word familyId', 'cat|1'), 'no "word" header row'],
  [tsv('name|', 'wordlisttype|Themes', 'word|familyId', 'cat|1'), 'missing required "name"'],
  [tsv('name|A', 'word|familyId', 'cat|1'), 'missing required "wordlisttype"'],
  [tsv('name|A', 'wordlisttype|themes', 'word|familyId', 'cat|1'), 'invalid wordlisttype "themes"'],
  [tsv(...HEAD, 'releasedate|soon', 'word|familyId', 'cat|x'), 'no valid word rows'],
  ...['5', '2026 maybe', '2026-02-30', '2026/05/15'].map(day => [
    tsv(...HEAD, `releasedate|${day}`, 'word|familyId', 'cat|1'),
    `invalid releasedate "${day}"`,
  ]),
])('%j is refused', (text, message) => expect(() => parseWordListTSV(text)).toThrow(message))
