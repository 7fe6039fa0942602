/*
 * Checks the offline lookup against the data file, with reads of the package answered by slices of
 * that file. The service is one shared object, so order counts: the first test must find it
 * unloaded, and the later ones use the file that it opened.
 */
import { Logger } from '@/core'
import { packagedData } from '@/platform/packagedData'
import { readDataFile } from '../testData'
import { WordInfoService } from './WordInfoService'

Logger.disableConsole()
jest.mock('@/platform/packagedData', () => ({ packagedData: { readPart: jest.fn(), keep: jest.fn() } }))

const nothing = { defs: [], syn: [], ant: [], rel: [], pos: [] }
const data = readDataFile('wordInfo/word-info.txt')
const readPart = jest.mocked(packagedData.readPart)

beforeEach(() => readPart.mockImplementation(async (_, start, end) => data.slice(start, end)))

test('data that could not be read is no unknown word, and is asked for again', async () => {
  readPart.mockRejectedValueOnce(new Error('offline'))
  expect(await WordInfoService.getOfflineInfo('hot')).toBeNull()
  expect(WordInfoService.isLoaded()).toBe(false)
  // Both requests start before the file is open, so they share one opening.
  const [hot, paris] = await Promise.all(['Hot', 'paris'].map(word => WordInfoService.getOfflineInfo(word)))
  expect(WordInfoService.isLoaded()).toBe(true)
  expect(hot).toMatchObject({
    ant: ['cold'],
    pos: ['a'],
    defs: expect.arrayContaining([{ pos: 'a', def: expect.any(String), ex: 'hot stove' }]),
  })
  expect(hot).not.toHaveProperty('proper')
  expect(paris).toMatchObject({ proper: true, category: 'place' })
  // Two words were found, but the first of them had already set the mark that stops a second call.
  expect(packagedData.keep).toHaveBeenCalledTimes(1)

  // Now the file is open, so a failed page read gives null for this request and the open file
  // stays in use.
  readPart.mockRejectedValueOnce(new Error('offline'))
  expect(await WordInfoService.getOfflineInfo('hot')).toBeNull()
})

test.each(['a', 'zygotic', 'constructor', '“Hot”. '])('"%s" is found', async word =>
  expect((await WordInfoService.getOfflineInfo(word))?.defs).not.toEqual([]),
)

test.each(['', 'zzzz', '!', '__protos__'])('"%s" is unknown', async word =>
  expect(await WordInfoService.getOfflineInfo(word)).toEqual(nothing),
)
