import { FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { type ArtistRecord, CloudTime, Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { makeInitial } from './beatForm'
import { saveBeat } from './saveBeat'

beforeEach(() => Logger.disableConsole())

test('a beat from the cache keeps its date, and the editor what was saved, while the list cannot be read', async () => {
  const releaseDate = CloudTime.fromMs(Date.UTC(2026, 0, 2))
  const beat = { beatId: 'NVO009', beatTitle: 'Old', artistId: 'NVO', url: 'https://host/a.mp3', releaseDate }
  await FirestoreService.importBeat(beat)
  const artists = [{ artistId: 'NVO', artistName: 'Nova' }] as ArtistRecord[]
  jest.spyOn(ConsoleData, 'getState').mockReturnValue({ ...ConsoleData.getState(), artists, beats: [beat] })
  jest.spyOn(FirestoreService, 'fetchBeatCatalogWithCache').mockRejectedValue(new Error('offline'))
  const write = jest.spyOn(FirestoreService, 'importBeat')

  const cached = makeInitial(JSON.parse(JSON.stringify(beat)))
  const saved = await saveBeat({ ...cached, beatTitle: 'New', beatTypes: [] }, false, {
    automatic: false,
    before: cached,
  })
  expect(saved).toMatchObject({ beatTitle: 'New', beatArtist: 'Nova' })
  expect(write.mock.lastCall?.[0].releaseDate).toBeInstanceOf(CloudTime) // a plain record would be stored as a map
})

test('an emptied tempo and end stay empty, also where the record had older names for them', async () => {
  const artists = [{ artistId: 'NVO', artistName: 'Nova' }] as ArtistRecord[]
  jest.spyOn(ConsoleData, 'getState').mockReturnValue({ ...ConsoleData.getState(), artists })
  const ask = jest.spyOn(dialogs, 'ask')
  const older = { beatId: 'NVO010', beatTitle: 'Old', artistId: 'NVO', url: 'https://host/b.mp3' }
  await FirestoreService.importBeat({ ...older, beatBPM: 92, beatEnd: 90_000 })
  const stored = async () =>
    makeInitial(
      (await FirestoreService.fetchBeatCatalog()).find(({ beatId }) => beatId === older.beatId) ?? null,
    )

  const before = await stored()
  expect(before).toMatchObject({ beatBpm: 92, beatEndMs: 90_000 })
  const emptied = { ...before, beatBpm: null, beatEndMs: null }
  await saveBeat({ ...emptied, beatTypes: [] }, false, { automatic: false, before })
  expect(await stored()).toMatchObject({ beatBpm: null, beatEndMs: null })
  await saveBeat({ ...emptied, beatTitle: 'New', beatTypes: [] }, false, {
    automatic: false,
    before: emptied,
  })
  expect(ask).not.toHaveBeenCalled()
})
