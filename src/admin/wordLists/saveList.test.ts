import { FirestoreService } from '@/admin/content'
import { getCloud, Logger, WORD_LISTS_COLLECTION_V2, type WordList } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { saveList } from './saveList'

const list = (changes: Partial<WordList>): WordList => ({
  id: '',
  name: 'Rock & Roll: Vol 2',
  description: '',
  words: [{ word: ' cat ', familyId: 1, rhymeRole: 'keyword' }],
  ...changes,
})
const byHand = { automatic: false, before: list({}) }
const stored = async (id: string) => (await (await getCloud()).get(WORD_LISTS_COLLECTION_V2, id))?.fields

beforeEach(() => Logger.disableConsole())

test('a new list gets its id from its name, and what is emptied later goes from the document', async () => {
  const score = { complexity: 'Complex', complexityVersion: 3, difficulty: 2 }
  const saved = await saveList(list({ releaseDate: '2030-01-01', minAppVersion: '2.0', ...score }), byHand)
  expect(saved.id).toBe('rock-n-roll-vol-2')
  const first = await stored(saved.id)
  expect(first).toMatchObject({ minAppVersion: '2.0', words: [{ word: 'cat', familyId: 1 }] })

  const unscored = { ...saved, complexity: undefined, difficulty: undefined }
  await saveList({ ...unscored, releaseDate: null, minAppVersion: '' }, { ...byHand, before: saved })
  const { releaseDate, minAppVersion, createdAt, ...kept } = (await stored(saved.id)) ?? {}
  expect([releaseDate, minAppVersion, createdAt]).toEqual([undefined, undefined, first?.createdAt])
  expect(kept).toMatchObject({ ...score, complexityVersion: 1 }) // to be scored anew
})

test('a new list replaces another one only when its author agrees', async () => {
  await saveList(list({ id: 'taken', name: 'Old' }), byHand)
  await FirestoreService.softDeleteWordList('taken')
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Cancel')
  await expect(saveList(list({ id: 'taken', name: 'New' }), byHand)).rejects.toThrow('taken')
  expect(await stored('taken')).toMatchObject({ name: 'Old', deletedAt: expect.anything() })

  ask.mockResolvedValue('Replace')
  await saveList(list({ id: 'taken', name: 'New' }), byHand)
  expect(await stored('taken')).toMatchObject({ name: 'New' })
  expect(await stored('taken')).not.toHaveProperty('deletedAt')
})

test('what was sent without an answer is nobody else’s; what was deleted for good returns only when asked', async () => {
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Cancel')
  ask.mockClear()
  const first = list({ id: 'lost', releaseDate: '2030-01-01' })
  await saveList(first, byHand)
  const sent = [first]
  await saveList({ ...first, description: 'More' }, { ...byHand, sent })
  const opened = await saveList(
    { ...first, name: 'Lost' },
    { ...byHand, sent: [{ ...first, description: 'More' }] },
  )
  expect(ask).not.toHaveBeenCalled()
  expect(await stored('lost')).toMatchObject({ name: 'Lost' })

  await FirestoreService.deleteWordList('lost')
  const late = { ...opened, name: 'Late' }
  await expect(saveList(late, { automatic: true, before: opened })).rejects.toThrow('not exist')
  await expect(saveList(late, { automatic: false, before: opened })).rejects.toThrow('deleted for good')
  expect(await stored('lost')).toBeUndefined()
  ask.mockResolvedValue('Save it anew')
  await saveList(late, { automatic: false, before: opened })
  expect(await stored('lost')).toMatchObject({ name: 'Late', createdAt: expect.anything() })
})

test.each([
  [{ id: 'a/b' }, 'only letters'],
  [{ name: '!!!' }, 'Could not derive id'],
])('%j is no name for a document', async (names, message) => {
  await expect(saveList(list(names), byHand)).rejects.toThrow(message)
})

test('an old list without the time of its making replaces itself without a question', async () => {
  const fields = list({ id: 'old', name: 'Old' })
  await FirestoreService.importWordList({ ...fields })
  const ask = jest.spyOn(dialogs, 'ask')
  await saveList({ ...fields, name: 'Renamed' }, { automatic: false, before: fields })
  expect(ask).not.toHaveBeenCalled()
  expect(await stored('old')).toMatchObject({ name: 'Renamed', createdAt: expect.anything() })
})

test('what another maker has saved meanwhile is replaced only by hand and after a question', async () => {
  const opened = await saveList(list({ id: 'shared', releaseDate: '2030-01-01' }), byHand)
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Cancel')
  ask.mockClear()
  const mine = await saveList({ ...opened, name: 'Mine' }, { automatic: false, before: opened })
  expect(ask).not.toHaveBeenCalled()

  await FirestoreService.updateWordList('shared', { name: 'Theirs' })
  const late = { ...mine, description: 'Late' }
  await expect(saveList(late, { automatic: true, before: mine })).rejects.toThrow('meanwhile')
  expect(ask).not.toHaveBeenCalled()
  await expect(saveList(late, { automatic: false, before: mine })).rejects.toThrow('newer version')
  expect(await stored('shared')).toMatchObject({ name: 'Theirs', description: '' })

  ask.mockResolvedValue('Replace')
  await saveList(late, { automatic: false, before: mine })
  expect(await stored('shared')).toMatchObject({ name: 'Mine', description: 'Late' })
})
