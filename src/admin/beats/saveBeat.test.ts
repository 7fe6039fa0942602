/*
 * Saves beats through a real Editor and saveBeat into FirestoreService, then looks at what was
 * written or can be read back. Only the console's list of artists is replaced, so that the artist
 * is found there without being fetched.
 */
import { FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { Editor } from '@/components/editor'
import { type ArtistRecord, type BeatRecord, CloudTime, Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { type BeatFormValues, contentOfBeat, makeInitial } from './beatForm'
import { saveBeat } from './saveBeat'

const artists = [{ artistId: 'NVO', artistName: 'Nova' }] as ArtistRecord[]

const open = (record: BeatRecord) =>
  new Editor<BeatFormValues, Partial<BeatRecord>>({
    record,
    toDraft: makeInitial,
    contentOf: contentOfBeat,
    onSave: (values, options) => saveBeat({ ...values, beatTypes: [] }, options),
  })

beforeEach(() => {
  Logger.disableConsole()
  jest.spyOn(ConsoleData, 'getState').mockReturnValue({ ...ConsoleData.getState(), artists })
})

test('a beat from the cache keeps its date', async () => {
  const releaseDate = CloudTime.fromMs(Date.UTC(2026, 0, 2))
  const beat = { beatId: 'NVO009', beatTitle: 'Old', artistId: 'NVO', url: 'https://host/a.mp3', releaseDate }
  await FirestoreService.importBeat(beat)
  const write = jest.spyOn(FirestoreService, 'importBeat')

  // The trip through JSON strips the date of its class, leaving the plain object that a cached
  // record would hold.
  const editor = open(JSON.parse(JSON.stringify(beat)))
  editor.edit({ beatTitle: 'New' })
  expect(await editor.save()).toMatchObject({ beatTitle: 'New', beatArtist: 'Nova' })
  expect(write.mock.lastCall?.[0].releaseDate).toBeInstanceOf(CloudTime) // a plain record would be stored as a map
})

test('an emptied tempo and end stay empty, also where the record had older names for them', async () => {
  const ask = jest.spyOn(dialogs, 'ask')
  const older = { beatId: 'NVO010', beatTitle: 'Old', artistId: 'NVO', url: 'https://host/b.mp3' }
  // Stored under the older names only, so the draft can get 92 and 90000 only through the
  // fallbacks in makeInitial.
  await FirestoreService.importBeat({ ...older, beatBPM: 92, beatEnd: 90_000 })
  const stored = async () =>
    (await FirestoreService.fetchBeatCatalog()).find(({ beatId }) => beatId === older.beatId) as BeatRecord

  const editor = open(await stored())
  expect(editor.getState().draft).toMatchObject({ beatBpm: 92, beatEndMs: 90_000 })
  editor.edit({ beatBpm: null, beatEndMs: null })
  await editor.save()
  // Had the older fields survived the save, makeInitial would fall back on them and 92 would
  // return.
  expect(makeInitial(await stored())).toMatchObject({ beatBpm: null, beatEndMs: null })
  // A second save from the same editor must build on the first one's result, without asking about
  // a newer version.
  editor.edit({ beatTitle: 'New' })
  await editor.save()
  expect(ask).not.toHaveBeenCalled()
})
