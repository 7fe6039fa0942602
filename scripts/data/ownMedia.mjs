import { copyFileSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { inProject, readJson, writeJson } from './files.mjs'

/** Sound that the app packs with itself. Its copy beside the other beats has an address that others can store. */
const PACKED = { ZLT007: 'ZLT007', VOC001: 'syncBeat100bpm' }

/** The mascot's folder belongs to no artist yet: something to begin with. */
const MASCOT = 'vocco'

const pictureOf = file => ({
  size: statSync(file).size,
  picture: `data:image/webp;base64,${readFileSync(file).toString('base64')}`,
})

/** What the makers' console offers as its media store where there is none: the app's own beats and pictures. */
export function makeOwnMedia() {
  for (const [beat, file] of Object.entries(PACKED)) {
    copyFileSync(inProject(`assets/audio/${file}.mp3`), inProject(`public/beats/${beat}.mp3`))
  }
  const folders = Object.entries(readJson('data/content/artists.json')).map(([id, { r2FolderName }]) => ({
    folder: r2FolderName,
    picture: `assets/artists/${id}.webp`,
    beats: readJson('beats/catalogue.json').filter(({ artistId }) => artistId === id),
  }))
  folders.push({ folder: MASCOT, picture: 'assets/announcements/stage.webp', beats: [{ id: 'VOC001' }] })
  const announcements = readdirSync(inProject('assets/announcements')).sort()
  writeJson('data/own-media.json', [
    ...folders.flatMap(({ folder, picture, beats }) => [
      { key: `${folder}/portrait.webp`, ...pictureOf(inProject(picture)) },
      ...beats.map(({ id }) => ({
        key: `${folder}/${id}.mp3`,
        size: statSync(inProject(`public/beats/${id}.mp3`)).size,
        beat: id,
      })),
    ]),
    ...announcements.map(name => ({
      key: `announcements/${name}`,
      ...pictureOf(inProject(`assets/announcements/${name}`)),
    })),
  ])
}
