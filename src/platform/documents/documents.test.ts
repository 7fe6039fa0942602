import { documents } from '@/platform/documents'
import { files } from '@/platform/files'

const A = 'lists/a'
const B = 'lists/b'
const texts = (a: string | null, b: string | null) =>
  new Map([
    [A, a],
    [B, b],
  ])

test('a change that the device has no room to finish holds, hides nothing, and is finished later', async () => {
  await documents.replace(texts('1', '2'))
  const { writeText } = files
  const refusing = jest.spyOn(files, 'writeText').mockImplementation(async (uri, text) => {
    if (!uri.endsWith('plan.json')) throw new Error('No space left on device')
    return writeText(uri, text)
  })
  expect(await documents.replace(texts('3', null))).toBe(true)
  expect([await documents.read(A), await documents.read(B)]).toEqual(['3', null])
  expect(await documents.readGroup('lists')).toEqual(new Map([[A, '3']]))
  await expect(documents.replace(new Map([[A, '4']]))).rejects.toThrow('No space')

  refusing.mockRestore()
  expect(await documents.replace(new Map([[A, '5']]), new Map([[A, '3']]))).toBe(true)
  expect(await documents.readGroup('lists')).toEqual(new Map([[A, '5']]))

  jest.spyOn(files, 'writeText').mockRejectedValue(new Error('No space left on device'))
  expect(await documents.replace(texts(null, null))).toBe(true)
  expect(await documents.readGroup('lists')).toEqual(new Map())
})
