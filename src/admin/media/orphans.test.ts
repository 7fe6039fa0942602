import type { ArtistRecord, BeatRecord } from '@/core'
import {
  findAllOrphanFiles,
  findMissingFolders,
  findOrphanFilesForArtist,
  findOrphanFolders,
  urlFilename,
} from './orphans'
import * as client from './r2Client'

const artist = (artistId: string, r2FolderName?: string, deletedAt?: Date): ArtistRecord => ({
  artistId,
  artistName: artistId,
  r2FolderName,
  deletedAt,
})

test('folders and artists are compared in any case of letters; the trash claims nothing', () => {
  const artists = [artist('A', 'ArtistA'), artist('B', 'gone'), artist('C', 'old', new Date()), artist('D')]
  const folders = ['artista', 'Announcements', 'old', 'stray']
  expect(findOrphanFolders(folders, artists)).toEqual(['old', 'stray'])
  expect(findMissingFolders(artists, folders).map(({ artistId }) => artistId)).toEqual(['B'])
})

test.each([
  ['https://host.example/a/My%20Beat.MP3?v=1#x', 'my beat.mp3'],
  ['https://host.example/a/100%.mp3', '100%.mp3'],
  ['nova/50%20off.mp3', '50%20off.mp3'],
  ['https://host.example', ''],
  [null, ''],
])('%s leads to "%s"', (url, name) => expect(urlFilename(url)).toBe(name))

test('sound is in use when a living beat names its address or its file', async () => {
  const files = ['one.mp3', 'two 2.mp3', 'three.mp3', 'free.mp3'].map(name => ({
    key: `nova/${name}`,
    publicUrl: `https://store.example/${encodeURIComponent(name)}`,
  }))
  jest.spyOn(client, 'listR2').mockResolvedValue({ files, folders: [], nextCursor: null })
  const beats: BeatRecord[] = [
    { beatId: '1', url: 'HTTPS://STORE.example/one.mp3' },
    { beatId: '2', url: 'https://elsewhere.example/x/Two%202.mp3' },
    { beatId: '3', url: 'https://store.example/three.mp3', deletedAt: new Date() },
  ]
  const artists = [artist('NOV', 'nova'), artist('OLD', 'nova', new Date()), artist('NEW')]
  const found = await findAllOrphanFiles(artists, beats)
  expect(found.map(({ key, artistId }) => [key, artistId])).toEqual([
    ['nova/three.mp3', 'NOV'],
    ['nova/free.mp3', 'NOV'],
  ])
  expect(await findOrphanFilesForArtist(artist('NOV', 'nova'), beats)).toEqual(found)
  expect(await findOrphanFilesForArtist(artist('NEW'), beats)).toEqual([])
})
