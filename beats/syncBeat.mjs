// The beat that the ball is matched to by ear: drums on one to three, a burst on four, a walking bass so that nobody
// tires of it. Long enough that nobody meets its end: `node beats/syncBeat.mjs`.
import { writeFileSync } from 'node:fs'
import { uprightBass } from './instruments/bass.mjs'
import { hat } from './instruments/cymbals.mjs'
import { clap, kick, snare } from './instruments/drums.mjs'
import { loudness } from './loudness.mjs'
import { encodeMp3 } from './mp3.mjs'
import { add, RATE, randomFrom } from './signal.mjs'

const BPM = 100
const BARS = 48
const KBPS = 64
const TARGET_LUFS = -15
const BEAT = 60 / BPM
/** Two bars over each chord: the root, its fifth, its octave, and a step to the next one. */
const BASS = [
  [45, 52, 57, 55],
  [45, 52, 57, 43],
  [41, 48, 53, 52],
  [43, 50, 55, 44],
]

const random = randomFrom(100)
const track = new Float32Array(Math.round(BARS * 4 * BEAT * RATE))
const place = (beat, sound, gain) => {
  const at = Math.round(beat * BEAT * RATE)
  if (at < track.length) add(track.subarray(at), sound.subarray(0, track.length - at), gain)
}
const hzOf = midi => 440 * 2 ** ((midi - 69) / 12)

for (let beat = 0; beat < BARS * 4; beat++) {
  const count = beat % 4
  const note = BASS[Math.floor(beat / 4) % BASS.length][count]
  place(beat, kick({ random }), 0.9)
  place(beat, uprightBass({ hz: hzOf(note), midi: note, seconds: BEAT * 0.9, velocity: 0.8, random }), 0.5)
  place(beat + 0.5, hat({ random, velocity: 0.5 }), 0.22)
  if (count === 3) {
    place(beat, snare({ random }), 0.8)
    place(beat, clap({ random }), 0.7)
  }
}

const gain = 10 ** ((TARGET_LUFS - loudness([track])) / 20)
const loud = track.map(x => Math.tanh(x * gain * 1.1) / 1.1)
writeFileSync('assets/audio/syncBeat100bpm.mp3', await encodeMp3([loud], KBPS))
