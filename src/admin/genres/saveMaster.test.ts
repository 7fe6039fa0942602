import { FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { saveMaster } from './saveMaster'

test('lists that another maker has saved meanwhile are replaced only after a question', async () => {
  Logger.disableConsole()
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Cancel')
  const opened = await FirestoreService.fetchGenresMoodsMaster()
  const mine = { ...opened, moods: [' Calm ', 'calm', ''] }
  const first = await saveMaster(mine, { automatic: false, before: opened })
  expect(first.moods).toEqual(['Calm'])
  expect(ask).not.toHaveBeenCalled()

  const theirs = { genres: ['Drill'], moods: [] }
  await FirestoreService.saveGenresMoodsMaster(theirs)
  const { genresMoodsRevision } = ConsoleData.getState()
  const late = { genres: ['Trap'], moods: ['Calm'] }
  await expect(saveMaster(late, { automatic: false, before: first })).rejects.toThrow('newer version')
  expect(await FirestoreService.fetchGenresMoodsMaster()).toEqual(theirs)
  // A new revision would take what was typed from the editor.
  expect(ConsoleData.getState().genresMoodsRevision).toBe(genresMoodsRevision)

  ask.mockResolvedValue('Replace')
  await saveMaster(late, { automatic: false, before: first })
  expect(await FirestoreService.fetchGenresMoodsMaster()).toEqual(late)
})
