import { Logger } from '@/core'
import { keyValue } from '@/platform/keyValue'
import { LocalWordListStore } from './LocalWordListStore'

Logger.disableConsole()

const words = [
  { word: 'cat', familyId: 1 },
  { word: '  ', familyId: 1 },
]

// A damaged record must not keep anybody from saving.
localStorage.setItem('@Lyrivo:usercontent.wordlists.index', '{"lists":[null]}')

test('a new list gets an id of its own, and an edited one keeps its id and place', async () => {
  const save = (id: string, name: string) => LocalWordListStore.upsert({ id, name, words })
  const saved = await Promise.all(['Hip & Hop!', 'Hip & Hop!', '…'].map(name => save('', name)))
  const ids = saved.map(({ id }) => id)
  expect(ids).toEqual(['local-hip-n-hop', 'local-hip-n-hop-2', 'local-list'])
  expect(saved[0]).toMatchObject({ words: [words[0]], wordListType: 'Custom', schemaVersion: 2 })
  await save('local-hip-n-hop', 'Renamed')
  await save('the-cloud-list', 'Copy')
  expect(LocalWordListStore.getAll().map(({ id, name }) => [id, name])).toEqual([
    ['local-hip-n-hop', 'Renamed'],
    ['local-hip-n-hop-2', 'Hip & Hop!'],
    ['local-list', '…'],
    ['local-copy', 'Copy'],
  ])
})

test('a list that could not be written is not kept, so that saving again makes one list', async () => {
  const seen = new Set<number>()
  const stop = LocalWordListStore.subscribe(lists => void seen.add(lists.length))
  const before = LocalWordListStore.getAll().length
  jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('full'))
  await expect(LocalWordListStore.upsert({ name: 'New', words })).rejects.toThrow('could not be saved')
  expect(LocalWordListStore.getAll()).toHaveLength(before)
  expect([...seen]).toEqual([before])
  stop()
  await LocalWordListStore.upsert({ name: 'New', words })
  expect(LocalWordListStore.getAll()).toHaveLength(before + 1)
  await LocalWordListStore.remove('local-new')
  expect(LocalWordListStore.getById('local-new')).toBeUndefined()
})
