import { FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { Logger } from '@/core'
import { makeInitial } from './artistDraft'
import { saveArtist } from './saveArtist'

test('an artist who is renamed has the new name on their own beats, and on nobody else’s', async () => {
  Logger.disableConsole()
  await Promise.all([ConsoleData.refreshQuietly('artist'), ConsoleData.refreshQuietly('beat')])
  const { artists, beats } = ConsoleData.getState()
  const artist = artists.find(({ artistId }) => artistId === beats[0]?.artistId)
  const before = makeInitial(artist)
  await saveArtist({ ...before, artistName: 'Nova' }, false, { automatic: false, before })

  const stored = await FirestoreService.fetchBeatCatalog()
  const named = stored.filter(({ beatArtist }) => beatArtist === 'Nova').map(({ beatId }) => beatId)
  const own = beats.filter(({ artistId }) => artistId === before.artistId).map(({ beatId }) => beatId)
  expect(own.length).toBeLessThan(beats.length)
  expect(named.sort()).toEqual(own.sort())
})
