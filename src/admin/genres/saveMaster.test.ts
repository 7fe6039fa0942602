/*
 * Runs a real Editor with saveMaster against FirestoreService and fakes the answers to the
 * question. It covers a plain save, a save refused because the stored lists have changed, and the
 * same save after consent.
 */
import { FirestoreService } from '@/admin/content'
import { Editor } from '@/components/editor'
import { Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { cleaned, type Master, saveMaster, toMaster } from './saveMaster'

test('lists that another maker has saved meanwhile are replaced only after a question', async () => {
  Logger.disableConsole()
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Cancel')
  const { fetchGenresMoodsMaster, saveGenresMoodsMaster } = FirestoreService
  const record = await fetchGenresMoodsMaster()
  const editor = new Editor<Master>({ record, toDraft: toMaster, contentOf: cleaned, onSave: saveMaster })
  // The three rows are one mood once trimmed and compared without capitals.
  editor.edit({ moods: [' Calm ', 'calm', ''] })
  expect(await editor.save()).toMatchObject({ moods: ['Calm'] })
  expect(ask).not.toHaveBeenCalled()

  const theirs = { genres: ['Drill'], moods: [] }
  // Writes past the editor, whose record is now older than the stored one.
  await saveGenresMoodsMaster(theirs)
  editor.edit({ genres: ['Trap'] })
  expect(await editor.save()).toBeNull()
  expect(editor.getState()).toMatchObject({
    error: expect.stringContaining('newer version'),
    draft: { genres: ['Trap'] },
  })
  // Cancelling left the other lists untouched.
  expect(await fetchGenresMoodsMaster()).toEqual(theirs)

  ask.mockResolvedValue('Replace')
  await editor.save()
  // The draft replaces both lists whole: Drill is gone, and Calm is back from the earlier save.
  expect(await fetchGenresMoodsMaster()).toEqual({ genres: ['Trap'], moods: ['Calm'] })
})
