// Ninth Street Whistle: a tune to walk home by, gliding over a bass that squelches.
import { playDrums, playEnding } from '../groove.mjs'
import { synthBass } from '../instruments/bass.mjs'
import { clap } from '../instruments/drums.mjs'
import { electricPiano, pad } from '../instruments/keys.mjs'
import { vinyl } from '../instruments/texture.mjs'
import { whistleLead } from '../instruments/winds.mjs'

/**
 * One line for each bar of a four-bar round, picked by `bar.place % 4`. `again` stands in for A,
 * so it has to fit A's chords.
 */
const TUNE = {
  /** The second time round he has thought of something. */
  again: ['4 G5, 8 F5, 10 D5 5', '2 D5, 4 F5, 8 G5, 10 F5 5', '4 G5, 8 F5, 10 D5 5', '2 F5, 6 Eb5, 10 D5 5'],
  A: ['4 D5, 8 F5, 10 G5 5', '2 F5, 4 D5, 8 C5, 10 D5 5', '4 D5, 8 F5, 10 G5 5', '2 F5, 6 Eb5, 10 D5 5'],
  B: ['4 G5, 8 Eb5, 10 D5 5', '4 C5, 8 D5, 10 F5 5', '4 D5, 8 F5, 10 A5 5', '2 F5, 6 Eb5, 10 D5 5'],
}

const COMPING = [
  '....7-......6-..',
  '....7-....5-6-..',
  '....7-.5....6-..',
  '....7-......6-5-',
  '....7-......6-..',
]

const BASS = [
  'R-----R-..8-..5-',
  'R-----R-..8-7-a-',
  'R-----R-..5-8-..',
  'R-----R-..8-7-5-',
  'R-..R-R-..8-..a-',
]

/**
 * `play` reads `this.form`, so it must be called as a method of this object. Each letter of `form`
 * needs an entry in both `chords` and TUNE. A swing of 54 delays the odd sixteenths by 54 / 50 - 1
 * = 0.08 of a step.
 */
export default {
  seed: 101,
  swing: 54,
  chords: { A: 'Gm9 | Gm9 | Ebmaj9 | D7#9', B: 'Cm9 | F13 | Bbmaj9 | D7#9' },
  form: 'AAB',
  finale: 'Gm9',
  thin: [36],
  stops: [23, 55],
  mix: { presence: 5, oldSampler: true, room: { seconds: 0.8, keys: 0.08, lead: 0.25, level: 0.45 } },

  start(song) {
    vinyl(song, -44)
  },

  pickUp(bar) {
    bar.tune(whistleLead, '12 D5 1, 14 C5 2', { slides: true })
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    // `form` is AAB, so the second of every three blocks is an A again and gets the varied tune:
    // blocks 1, 4, 7.
    const tune = TUNE[!bar.isIntro && bar.block % 3 === 1 ? 'again' : letter]
    // The whistle takes half of each block and rests for the other. It has the first four bars,
    // except in blocks 3, 7, 11, where it waits for the last four.
    const singing = bar.block % 4 === 3 ? bar.place >= 4 : bar.place < 4
    if (bar.isIntro || singing) bar.tune(whistleLead, tune[bar.place % 4], { slides: true, pan: -0.1 })
    // The introduction holds one soft root per bar. Later, where `bar.thin` is set, the first two
    // bars of every four go without bass.
    if (bar.isIntro) bar.bass(synthBass, 'R---------------', { level: 0.4 })
    else if (!(bar.thin && bar.place % 4 < 2)) {
      bar.bass(synthBass, bar.turn(BASS))
    }
    bar.hands(pad, '5---------------', { level: 0.3 })
    bar.hands(electricPiano, bar.turn(COMPING), { pan: 0.2 })
    // Whistle, bass, pad and piano have been placed by now; only the drums are left out of the
    // introduction.
    if (bar.isIntro) return
    playDrums(bar, {
      kit: 'street',
      kicks: ['9.....6...8.....', '9.....6...8..6..', '9.....6.6.8....6'],
      second: { instrument: clap, level: 0.34 },
      hat: '7.5.7.5.7.5.7.5.',
      ghosts: ['.......2.2......', '...............3', '.......2........'],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'street', bass: synthBass, keys: electricPiano })
  },
}
