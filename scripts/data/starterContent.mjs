import { readFileSync } from 'node:fs'
import { artistPage } from './artistPage.mjs'
import { checkStarterContent } from './checks.mjs'
import { inProject, readJson, write, writeJson } from './files.mjs'

/** A day counted from the day of the first start; whoever serves the content turns it into a date. */
const day = $day => ({ $day })

const ANNOUNCEMENT = {
  schemaVersion: 1,
  ownerId: 'system',
  heroStyle: 'gradient',
  heroImageUrl: null,
  heroImageAspectRatio: null,
  heroGradient: null,
  heroEmoji: null,
  subtitle: null,
  cardTitle: null,
  cardCta: null,
  dataRows: null,
  cta: null,
  expiresAt: null,
  publicList: true,
  audience: 'all',
  minAppVersion: null,
  maxAppVersion: null,
  priority: 3,
  persistence: 'persistent',
}

/** The documents that a new app starts with, by collection and id, and a page for each artist. */
export function makeStarterContent() {
  const catalogue = readJson('beats/catalogue.json')
  const choices = readJson('data/content/beats.json')
  const content = {
    beats: {
      ...Object.fromEntries(catalogue.map(beat => [beat.id, toBeat(beat, choices)])),
      ...choices.unfinished,
    },
    artists: mapValues(readJson('data/content/artists.json'), toArtist),
    genresMoods: readJson('data/content/genresMoods.json'),
    announcements: mapValues(readJson('data/content/announcements.json'), toAnnouncement),
    systemMessages: readJson('data/content/systemMessages.json'),
  }
  checkStarterContent(content)
  writeJson('data/starter-content.json', content)
  for (const [id, artist] of Object.entries(content.artists)) {
    const beats = catalogue.filter(({ artistId }) => artistId === id)
    write(`public/artists/${id}.html`, artistPage(artist, beats))
  }
}

/** Small enough to travel inside the record: it then shows offline and on every device. */
const pictureOf = artistId =>
  `data:image/webp;base64,${readFileSync(inProject(`assets/artists/${artistId}.webp`)).toString('base64')}`

const toArtist = (artist, artistId) => ({
  artistId,
  ...artist,
  artistLink: `artists/${artistId}.html`,
  artistImageURL: pictureOf(artistId),
  licenseRequired: false,
  createdAt: day(-200),
  updatedAt: day(-200),
})

function toAnnouncement({ artistInPicture, ...announcement }, id) {
  const written = day(Math.min(announcement.publishedAt?.$day ?? 0, 0) - 1)
  const picture = artistInPicture && { heroStyle: 'image', heroImageUrl: pictureOf(artistInPicture) }
  return { id, ...ANNOUNCEMENT, ...picture, createdAt: written, updatedAt: written, ...announcement }
}

/** Of the sounds that have changed since the first version: their address changes with them. */
const editions = readJson('beats/editions.json')

function toBeat(beat, { releaseDays, withOlderFields }) {
  const releaseDay = beat.premiereInDays ?? releaseDays[beat.id]
  const written = day(Math.min(releaseDay, 0) - 7)
  const record = {
    beatId: beat.id,
    beatTitle: beat.title,
    artistId: beat.artistId,
    beatArtist: beat.artist,
    beatGenre: beat.genres[0],
    beatMood: beat.moods[0],
    releaseDate: day(releaseDay),
    beatDropMs: beat.dropMs,
    url: `beats/${beat.id}.mp3${editions[beat.id] ? `?${editions[beat.id]}` : ''}`,
    createdAt: written,
    updatedAt: written,
  }
  if (withOlderFields.includes(beat.id)) return { ...record, beatBPM: beat.bpm, beatEnd: beat.endMs }
  const { genres: beatGenres, moods: beatMoods, bpm: beatBpm, endMs: beatEndMs } = beat
  return { ...record, beatGenres, beatMoods, beatTypes: [], beatBpm, beatEndMs }
}

const mapValues = (record, change) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value, key)]))
