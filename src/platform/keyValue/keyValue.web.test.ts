/*
 * Runs the browser's store against a localStorage made to refuse texts, and looks among the
 * documents to see where each one really stands. The first test moves one key between the two
 * places; the second lets the documents fall back to memory in the middle of a call.
 */
import { documents } from '@/platform/documents'
import { keyValue } from '.'

const KEY = 'lists'

test('a text for which the browser has no room is kept all the same, and leaves nothing behind', async () => {
  const { setItem } = Storage.prototype
  jest.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, text) {
    // The limit lies between the marker, which must still fit, and the 200 letters of a long text.
    if (text.length > 100) throw new DOMException('Full', 'QuotaExceededError')
    setItem.call(this, key, text)
  })
  const long = (letter: string) => letter.repeat(200)
  for (const text of ['short', long('a'), long('b')]) {
    await keyValue.set(KEY, text)
    expect(await keyValue.get(KEY)).toBe(text)
  }
  const kept = async () => [...(await documents.readGroup('records')).values()]
  // Both long texts went to the same address, so the second has replaced the first.
  expect(await kept()).toEqual([long('b')])
  await keyValue.set(KEY, 'short')
  expect([await keyValue.get(KEY), await kept()]).toEqual(['short', []])

  await keyValue.set(KEY, long('c'))
  await keyValue.removeMany([KEY])
  expect([await keyValue.get(KEY), await kept()]).toEqual([null, []])

  // Another tab has moved it there.
  await documents.replace(new Map([[`records/${KEY}`, long('d')]]))
  localStorage.setItem(KEY, 'elsewhere 1')
  await keyValue.set(KEY, 'short')
  expect(await kept()).toEqual([])
})

test('a text that stands in a database which has just failed is kept, and none is added there', async () => {
  let lasts = true
  // Each call still answers, but lasts() is false from then on: only a check made after the work
  // notices.
  const inMemory = (answer: unknown) => async () => {
    lasts = false
    return answer as never
  }
  jest.spyOn(documents, 'lasts').mockImplementation(async () => lasts)
  jest.spyOn(documents, 'read').mockImplementation(inMemory(null))
  jest.spyOn(documents, 'replace').mockImplementation(inMemory(true))
  localStorage.setItem(KEY, 'elsewhere 1')
  await expect(keyValue.get(KEY)).rejects.toThrow('cannot be reached')
  await expect(keyValue.removeMany([KEY])).rejects.toThrow('cannot be reached')
  jest.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('Full', 'QuotaExceededError')
  })
  await expect(keyValue.set(KEY, 'long')).rejects.toThrow('cannot be reached')
  // removeMany rejected before it came to removeItem, so the marker still points to the text.
  expect(localStorage.getItem(KEY)).toBe('elsewhere 1')
})
