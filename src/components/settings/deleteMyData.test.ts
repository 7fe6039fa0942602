/*
 * Follows deleteMyData through a failed account deletion and records the cover, the message and
 * the restart in one list, so that their order is checked too.
 */
import { AuthService, Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { restart } from '@/platform/restart'
import { deleteMyData } from './deleteMyData'

jest.mock('@/platform/restart', () => ({ restart: jest.fn() }))

test('before the cloud has said who is signed in, an account that cannot be reached is no missing one', async () => {
  Logger.disableConsole()
  // Presses the destructive button each time, which says yes to both questions.
  jest
    .spyOn(dialogs, 'ask')
    .mockImplementation(
      async ({ buttons }) => buttons?.find(({ style }) => style === 'destructive')?.text ?? null,
    )
  const events: unknown[] = []
  jest.spyOn(dialogs, 'tell').mockImplementation(async title => void events.push(title))
  jest.spyOn(AuthService, 'deleteAccount').mockRejectedValue(new Error('No answer'))
  jest.mocked(restart).mockImplementation(async () => void events.push('restart'))
  await deleteMyData(isCovered => events.push(isCovered))
  // The cover is lifted before the message, and the restart comes although the account remains.
  expect(events).toEqual([true, false, 'Your data is deleted', 'restart'])
})
