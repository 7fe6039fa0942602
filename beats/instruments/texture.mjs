// What lies under the music: the needle in its groove, air, risers.
import { fall, filter, noise, RATE } from '../signal.mjs'

const CRACKLES_A_SECOND = 9

/** Vinyl noise under the whole song, `level` dB loud, with crackles of random size. */
export function vinyl(song, level = -40) {
  const { random, length, stems } = song
  const gain = 10 ** (level / 20)
  for (const channel of stems.air) {
    const hiss = filter(filter(noise(length / RATE, random), 'high', 500), 'low', 1400)
    for (let i = 0; i < length; i++) channel[i] += hiss[i] * gain * 4
  }
  const crackles = (length / RATE) * CRACKLES_A_SECOND
  for (let k = 0; k < crackles; k++) {
    const start = Math.floor(random() * (length - 60))
    const size = 12 + Math.floor(random() * 48)
    const loud = gain * 22 * random() ** 4
    const side = random()
    for (let i = 0; i < size; i++) {
      const x = loud * (random() * 2 - 1) * fall(i, size / 4)
      stems.air[0][start + i] += x * side
      stems.air[1][start + i] += x * (1 - side)
    }
  }
}
