import { documents } from '@/platform/documents'
import { files } from '@/platform/files'

const A = 'lists/a'
const B = 'lists/b'
const texts = (a: string | null, b: string | null) =>
  new Map([
    [A, a],
    [B, b],
  ])
const FULL = new Error('No space left on device')

test('of texts that belong together the device keeps all or none, and a full one still lets go of any', async () => {
  await documents.replace(texts('1', '2'))
  const { writeText } = files
  let room = 1
  jest.spyOn(files, 'writeText').mockImplementation(async (uri, text) => {
    if (room-- <= 0) throw FULL
    return writeText(uri, text)
  })
  await expect(documents.replace(texts('3', '4'))).rejects.toThrow(FULL)
  expect(await documents.readGroup('lists')).toEqual(texts('1', '2'))
  room = 1
  expect(await documents.replace(new Map([[A, '5']]), new Map([[A, '1']]))).toBe(true)
  expect(await documents.replace(texts(null, null))).toBe(true)
  expect(await documents.readGroup('lists')).toEqual(new Map())
})

function nextRun(): typeof documents {
  let run: { documents: typeof documents } | undefined
  jest.isolateModules(() => {
    jest.doMock('@/platform/files', () => ({ files }))
    run = jest.requireActual('@/platform/documents')
  })
  return run?.documents ?? documents
}

test('a change that was cut short between two files is finished by the next run', async () => {
  await documents.replace(texts('1', '2'))
  const { move } = files
  const moving = jest.spyOn(files, 'move').mockImplementationOnce(move).mockRejectedValue(new Error('Closed'))
  expect(await documents.replace(texts('3', '4'))).toBe(true)
  moving.mockRestore()
  expect(await nextRun().readGroup('lists')).toEqual(texts('3', '4'))
})
