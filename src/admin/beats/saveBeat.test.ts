import { FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { type ArtistRecord, CloudTime, Logger } from '@/core'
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
