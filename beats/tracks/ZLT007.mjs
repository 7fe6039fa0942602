// Velmora: late evening, warm keys. Vibes climb and fall by turns in the gaps that the kick leaves.

import { playDrums, playEnding } from '../groove.mjs'
import { uprightBass } from '../instruments/bass.mjs'
import { electricPiano } from '../instruments/keys.mjs'
import { vibes } from '../instruments/mallets.mjs'
import { guitar } from '../instruments/plucked.mjs'
import { vinyl } from '../instruments/texture.mjs'
import { flute } from '../instruments/winds.mjs'

const ANSWERS = {
  A: ['4 C5, 7 Eb5, 10 G5 5', '4 F5, 7 D5, 10 C5 5', '4 Bb4, 7 D5, 10 F5 5', '4 Eb5, 7 Bb4, 10 G4 5'],
  B: ['4 C5, 7 Eb5, 10 G5 5', '4 F5, 7 D5, 10 B4 5', '4 Bb4, 7 D5, 10 G5 5', '4 F5, 7 Db5, 10 C5 5'],
}

const COMPING = ['7-------..5-....', '7-----5--.......', '7-------..5---4-', '7--5-------5-...']

/** In the second half of the song a flute answers, once the vibes have had their say. */
const REPLIES = { 5: '8 D5 3, 11 C5 5', 6: '0 Bb4 10', 7: '4 G4 2, 6 Bb4 2, 8 C5 4' }

export default {
  seed: 7,
  swing: 59,
  chords: { A: 'Fm9 | Bb13 | Ebmaj9 | C7#9', B: 'Abmaj9 | G7#9b13 | Cm9 | Bbm9 Eb13' },
  form: 'AAB',
  outro: 'Gm7 C7#9 | Fm9 Bb13',
  finale: 'Ebmaj9',
  thin: [28],
  stops: [15, 39],
  mix: {
    keys: -4.5,
    presence: 5,
    oldSampler: true,
    room: { seconds: 1, keys: 0.1, lead: 0.3, level: 0.5 },
  },

  start(song) {
    vinyl(song, -40)
  },

  pickUp(bar) {
    bar.hands(electricPiano, '........5--.4---')
  },

  play(bar) {
    const letter = bar.isIntro ? 'A' : this.form[bar.block % 3]
    const sings = bar.isIntro ? bar.introPlace >= 3 : bar.place < 4 || bar.block % 3 === 2
    if (sings && bar.place !== 7) {
      bar.tune(vibes, ANSWERS[letter][bar.place % 4], { level: bar.isIntro ? 1.2 : 1, pan: 0.25 })
    }
    if (!bar.isIntro && !(bar.thin && bar.place % 4 < 2)) {
      bar.bass(uprightBass, bar.turn(['R-----.R--5---a.', 'R-----.R--8-5-A.', 'R-----.R--5-8-a.']))
    }
    bar.hands(electricPiano, bar.turn(COMPING))
    if (bar.block > 2 && letter === 'A' && REPLIES[bar.place]) {
      bar.tune(flute, REPLIES[bar.place], { slides: true, pan: -0.3, level: 0.5 })
    }
    if (bar.isIntro) return
    bar.hands(guitar, '....6.......6...', {
      level: 0.5,
      pan: -0.4,
      range: { lowest: 62, highest: 79 },
      spread: 0.002,
    })
    playDrums(bar, {
      kit: 'soft',
      kicks: ['9......6..8.....', '9......6..8....5', '9..5...6..8..5..'],
      hat: '7.4.7.4.7.4.7.4.',
      ghosts: ['.......2.2.....2', '.........2.....3'],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'soft', bass: uprightBass, keys: electricPiano })
  },
}
