import { type AuditLogEntry, FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { revertBatch } from './takeBack'

test('a batch that is taken back shows in every table that it had changed', async () => {
  Logger.disableConsole()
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
  await revertBatch({ resourceType: 'artist', sessionId } as AuditLogEntry, work => work())
  expect(ask).toHaveBeenCalledWith(
    expect.objectContaining({ message: expect.stringContaining('all 2 entries') }),
  )
  expect(artistOfFirstBeat()).toBe(before)
})
