/*
 * Runs both ways of taking back against the content service and the console's data, with spies
 * answering the dialogs. The first test covers a whole session that touched two tables, the second
 * the refusal to delete an artist whose beats are in use. `work => work()` takes the part of the
 * busy state and passes no progress callback.
 */
import { type AuditLogEntry, entriesToRevert, FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { restoreEntry, revertBatch } from './takeBack'

beforeAll(() => Logger.disableConsole())

test('a batch that is taken back shows in every table that it had changed', async () => {
  const sessionId = 'rename'
  const artistOfFirstBeat = () => ConsoleData.getState().beats[0]?.beatArtist
  await ConsoleData.refreshQuietly('beat')
  const before = artistOfFirstBeat()
  const beatId = ConsoleData.getState().beats[0]?.beatId ?? ''
  await FirestoreService.importArtist({ artistId: 'NEW', artistName: 'Nova' }, { sessionId })
  await FirestoreService.bulkUpdateBeats([{ beatId, fields: { beatArtist: 'Nova' } }], { sessionId })
  await ConsoleData.refreshQuietly('beat')
  expect(artistOfFirstBeat()).toBe('Nova')

  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Restore')
  // The entry names only an artist, while the expected change is in the beats. Nothing refreshes
  // them here after this call, so the test holds only if `revertBatch` refreshes each type it
  // touched.
  await revertBatch({ resourceType: 'artist', sessionId } as AuditLogEntry, work => work())
  expect(ask).toHaveBeenCalledWith(
    expect.objectContaining({ message: expect.stringContaining('all 2 entries') }),
  )
  expect(artistOfFirstBeat()).toBe(before)
})

test('an artist stays, whose creation is taken back while beats of theirs are in use', async () => {
  const sessionId = 'debut'
  await FirestoreService.importArtist({ artistId: 'NOV', artistName: 'Nova' }, { sessionId })
  // Written without the session id, so that the session "debut" holds just the artist's creation.
  await FirestoreService.importBeat({ beatId: 'NOV001', artistId: 'NOV', url: 'https://host/a.mp3' })
  // The refusal is worked out from the lists in `ConsoleData`, so both must be loaded first.
  await Promise.all([ConsoleData.refreshQuietly('beat'), ConsoleData.refreshQuietly('artist')])
  const [entry] = (await entriesToRevert(sessionId)) as [AuditLogEntry]
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Restore')
  const tell = jest.spyOn(dialogs, 'tell').mockResolvedValue()
  const isStored = async () =>
    (await FirestoreService.fetchArtists()).some(({ artistId }) => artistId === 'NOV')

  await restoreEntry(entry, work => work())
  // No question was asked: a single entry is refused before the confirmation.
  expect([ask.mock.calls, tell.mock.calls]).toEqual([
    [],
    [['Cannot restore', expect.stringContaining('1 beat in use')]],
  ])
  // A batch does ask, as refusals come up only while its entries are being reverted, and they are
  // reported as failures.
  await revertBatch(entry, work => work())
  expect(tell).toHaveBeenLastCalledWith(
    'Batch revert failed',
    expect.stringContaining('1 of 1 entries could not be taken back. "Nova" would be deleted'),
  )
  expect(await isStored()).toBe(true)

  // With its only beat in the trash and the list refreshed, the artist is free to be deleted.
  await FirestoreService.softDeleteBeat('NOV001')
  await ConsoleData.refreshQuietly('beat')
  await restoreEntry(entry, work => work())
  expect(ask).toHaveBeenLastCalledWith(
    expect.objectContaining({ message: expect.stringContaining('so it will be deleted') }),
  )
  expect(await isStored()).toBe(false)
})
