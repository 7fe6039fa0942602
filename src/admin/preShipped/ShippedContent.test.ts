import { getCloud, Logger } from '@/core'
import { ShippedContent } from './ShippedContent'

Logger.disableConsole()

test('marks that could not be read anew stay, and count as old until they are', async () => {
  const content = new ShippedContent()
  const look = async () => {
    await content.load()
    const { items, error } = content.getState()
    return { count: items?.wordList.length, isOld: error !== null }
  }
  const { count, isOld } = await look()
  expect([Number(count) > 0, isOld]).toEqual([true, false])
  const offline = jest.spyOn(await getCloud(), 'list').mockRejectedValue(new Error('No connection'))
  expect(await look()).toEqual({ count, isOld: true })
  offline.mockRestore()
  expect(await look()).toEqual({ count, isOld: false })
})
