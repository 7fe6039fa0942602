import { Logger } from '@/core'
import { packagedData } from '@/platform/packagedData'
import { readDataFile } from '../testData'
import { WordInfoService } from './WordInfoService'

Logger.disableConsole()
jest.mock('@/platform/packagedData', () => ({ packagedData: { read: jest.fn() } }))

const nothing = { defs: [], syn: [], ant: [], rel: [], pos: [] }

test('data that could not be read is asked for again, and then once for everybody', async () => {
  const read = jest.mocked(packagedData.read).mockRejectedValueOnce(new Error('offline'))
  read.mockImplementation(async () => readDataFile('wordInfo/word-info.txt'))
  expect(await WordInfoService.getOfflineInfo('hot')).toEqual(nothing)
  expect(WordInfoService.isLoaded()).toBe(false)
  const [hot, paris] = await Promise.all(['Hot', 'paris'].map(word => WordInfoService.getOfflineInfo(word)))
  expect(read).toHaveBeenCalledTimes(2)
  expect(hot).toMatchObject({
    ant: ['cold'],
    pos: ['a'],
    defs: expect.arrayContaining([{ pos: 'a', def: expect.any(String), ex: 'hot stove' }]),
  })
  expect(hot).not.toHaveProperty('proper')
  expect(paris).toMatchObject({ proper: true, category: 'place' })
})

test.each(['a', 'zygotic', 'constructor'])('"%s" is found', async word =>
  expect((await WordInfoService.getOfflineInfo(word)).defs).not.toEqual([]),
)

test.each(['', ' hot', 'zzzz', '!', '__proto__'])('"%s" is unknown', async word =>
  expect(await WordInfoService.getOfflineInfo(word)).toEqual(nothing),
)
