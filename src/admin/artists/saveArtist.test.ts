/*
 * Runs saveArtist through a real Editor against the content service and the console's data, and
 * breaks single calls to see what is left behind. The first two tests follow an artist's new name
 * onto the beats, once smoothly and once with a failed bulk update. The last one loses the answer
 * to a first save, lets a colleague write under the same ID, and saves again.
 */
import { AuditContext, FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { Editor } from '@/components/editor'
import { type ArtistRecord, getCloud, Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { type ArtistDraft, contentOfArtist, makeInitial } from './artistDraft'
import { saveArtist } from './saveArtist'

const open = (record: ArtistRecord | null) =>
  new Editor<ArtistDraft, Partial<ArtistRecord>>({
    record,
    toDraft: makeInitial,
    contentOf: contentOfArtist,
    onSave: saveArtist,
  })
/** The artist of the first beat. */
async function openFirst() {
  // Both lists have to be there before getState is read, as the artist is looked up through the
  // first beat. Without a match the editor would open for a new artist.
  await Promise.all([ConsoleData.refreshQuietly('artist'), ConsoleData.refreshQuietly('beat')])
  const { artists, beats } = ConsoleData.getState()
  return open(artists.find(({ artistId }) => artistId === beats[0]?.artistId) ?? null)
}
/**
 * Asks the service and not ConsoleData, so the tests see what was stored.
 */
const beatsNamed = async (name: string) =>
  (await FirestoreService.fetchBeatCatalog()).filter(({ beatArtist }) => beatArtist === name)

beforeEach(() => Logger.disableConsole())

test('an artist who is renamed has the new name on their own beats, and on nobody else’s', async () => {
  const editor = await openFirst()
  editor.edit({ artistName: 'Nova' })
  await editor.save()

  const { beats } = ConsoleData.getState()
  const { artistId } = editor.getState().draft
  const own = beats.flatMap(beat => (beat.artistId === artistId ? beat.beatId : []))
  // Some beats must belong to others, or the next check could not show that theirs were left
  // alone.
  expect(own.length).toBeLessThan(beats.length)
  expect((await beatsNamed('Nova')).map(({ beatId }) => beatId).sort()).toEqual(own.sort())
})

test('beats that keep an old name are told, and have the new one after the next save', async () => {
  const tell = jest.spyOn(dialogs, 'tell').mockResolvedValue()
  const ask = jest.spyOn(dialogs, 'ask')
  const close = ConsoleData.open()
  const editor = await openFirst()
  const { artistName } = editor.getState().draft
  // This beat carries no artistId, so only its name ties it to the artist.
  await FirestoreService.importBeat({ beatId: 'OLD001', beatArtist: artistName, url: 'https://host/a.mp3' })
  // Fails once only: the artist's own record is saved, the beats are not, and the second save can
  // reach them.
  jest.spyOn(FirestoreService, 'bulkUpdateBeats').mockRejectedValueOnce(new Error('offline'))
  editor.edit({ artistName: 'Nora', artistLink: 'https://nora.example ' })
  await editor.save()
  expect(tell).toHaveBeenCalledWith(
    'The beats keep the old name',
    expect.stringContaining('Save the artist again'),
  )
  expect(await beatsNamed('Nora')).toEqual([])

  // The stored artist is called Nora by now. OLD001 is still found because saveArtist remembers
  // the records from before each save, old name included.
  await editor.save()
  expect(await beatsNamed(artistName)).toEqual([])
  expect((await beatsNamed('Nora')).map(({ beatId }) => beatId)).toContain('OLD001') // which knew only the name
  expect(ask).not.toHaveBeenCalled()
  close()
})

test.each([
  { artistId: 'OWN', hasArrived: true, asks: 1, error: 'there is a newer version' },
  { artistId: 'THEIRS', hasArrived: false, asks: 0, error: 'taken already' },
])('a new artist whose first save got no answer: $error', async ({ artistId, hasArrived, asks, error }) => {
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Cancel')
  const cloud = await getCloud()
  // Taken before the spy replaces the method, and bound because it is called without its object.
  const transact = cloud.transact.bind(cloud)
  // The real transaction runs, with its writes or with an empty list, and then the call fails
  // either way. The caller cannot tell from the error whether anything was stored.
  jest.spyOn(cloud, 'transact').mockImplementationOnce(async work => {
    await transact(async get => {
      const writes = await work(get)
      return hasArrived ? writes : []
    })
    throw new Error('The line broke')
  })
  // Looking up afterwards fails too, once, which leaves the save unconfirmed.
  jest.spyOn(cloud, 'get').mockRejectedValueOnce(new Error('The line broke'))
  AuditContext.setActor({ uid: 'maker' })
  const editor = open(null)
  editor.edit({ artistId, artistName: 'Nova' })
  await editor.save()
  expect(editor.getState().error).toContain('Not confirmed')

  AuditContext.setActor({ uid: 'colleague' })
  // For OWN this changes the artist that did arrive, so the maker is asked about a newer version
  // and cancels. For THEIRS it creates the artist first, so the ID is taken and there is nothing
  // to ask.
  await FirestoreService.importArtist({ artistId, artistBio: 'From Riga' })
  AuditContext.setActor({ uid: 'maker' })
  await editor.save()
  expect(editor.getState().error).toContain(error)
  expect(ask).toHaveBeenCalledTimes(asks)
})
