import { FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { Editor } from '@/components/editor'
import { type ArtistRecord, Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { type ArtistDraft, contentOfArtist, makeInitial } from './artistDraft'
import { saveArtist } from './saveArtist'

/** The artist of the first beat. */
async function open() {
  await Promise.all([ConsoleData.refreshQuietly('artist'), ConsoleData.refreshQuietly('beat')])
  const { artists, beats } = ConsoleData.getState()
  return new Editor<ArtistDraft, Partial<ArtistRecord>>({
    record: artists.find(({ artistId }) => artistId === beats[0]?.artistId) ?? null,
    toDraft: makeInitial,
    contentOf: contentOfArtist,
    onSave: saveArtist,
  })
}
const beatsNamed = async (name: string) =>
  (await FirestoreService.fetchBeatCatalog()).filter(({ beatArtist }) => beatArtist === name)

beforeEach(() => Logger.disableConsole())

test('an artist who is renamed has the new name on their own beats, and on nobody else’s', async () => {
  const editor = await open()
  editor.edit({ artistName: 'Nova' })
  await editor.save()

  const { beats } = ConsoleData.getState()
  const { artistId } = editor.getState().draft
  const own = beats.flatMap(beat => (beat.artistId === artistId ? beat.beatId : []))
  expect(own.length).toBeLessThan(beats.length)
  expect((await beatsNamed('Nova')).map(({ beatId }) => beatId).sort()).toEqual(own.sort())
})

test('beats that keep an old name are told, and have the new one after the next save', async () => {
  const tell = jest.spyOn(dialogs, 'tell').mockResolvedValue()
  const ask = jest.spyOn(dialogs, 'ask')
  const editor = await open()
  jest.spyOn(FirestoreService, 'bulkUpdateBeats').mockRejectedValueOnce(new Error('offline'))
  editor.edit({ artistName: 'Nora', artistLink: 'https://nora.example ' })
  await editor.save()
  expect(tell).toHaveBeenCalledWith(
    'The beats keep the old name',
    expect.stringContaining('Save the artist again'),
  )
  expect(await beatsNamed('Nora')).toEqual([])

  await editor.save()
  expect(await beatsNamed('Nora')).not.toEqual([])
  expect(ask).not.toHaveBeenCalled()
})
