// Plays one beat from its first bar to its last and gives the finished track.
import { readFileSync } from 'node:fs'
import { Bar } from './bar.mjs'
import { mix } from './mix.mjs'
import { Song } from './song.mjs'

export const CATALOGUE = JSON.parse(readFileSync(new URL('catalogue.json', import.meta.url)))

export async function playSong(id) {
  const record = CATALOGUE.find(beat => beat.id === id)
  const { default: score } = await import(`./tracks/${id}.mjs`)
  const song = new Song(record, score)
  score.start?.(song)
  // What the file holds before its first whole bar: silence, or somebody who cannot wait.
  score.pickUp?.(new Bar(song, -song.introBars - 1))
  for (let number = -song.introBars; number < song.bars; number++) score.play(new Bar(song, number))
  score.end(new Bar(song, song.bars))
  return song
}

export const composeBeat = async id => mix(await playSong(id))
