// Duck Tax: somebody has to collect it. The clavinet argues, the duck insists, the slide whistle gives up.
import { playDrums, playEnding } from '../groove.mjs'
import { funkBass } from '../instruments/bass.mjs'
import { brass } from '../instruments/keys.mjs'
import { cowbell, shaker } from '../instruments/percussion.mjs'
import { clavinet } from '../instruments/plucked.mjs'
import { quack, slideWhistle } from '../instruments/winds.mjs'

const CLAIMS = {
  A: ['0 E4 1, 3 E4 1, 4 G#4 2, 7 B4 2', '', '0 E4 1, 3 E4 1, 4 G4 2, 7 F#4 2', ''],
  B: ['0 G#4 1, 3 G#4 1, 4 B4 2, 7 C#5 2', '', '0 A4 1, 3 A4 1, 4 F#4 2, 7 E4 2', ''],
}

export default {
  seed: 108,
  swing: 54,
  lowestBass: 33,
  chords: { A: 'E9 | E9 | A13 | B7#9', B: 'C#m7 | F#9 | A13 | B13' },
  form: 'AAB',
  finale: 'E9',
  thin: [36],
  stops: [15, 31, 55],
  mix: {
    keys: -7,
    lead: -9,
    presence: 0,
    wobble: false,
    room: { seconds: 0.6, keys: 0.05, lead: 0.15, level: 0.4 },
    echo: { lead: 0.12, keys: 0, steps: 3 },
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    const collecting = bar.isIntro || (bar.block % 4 === 3 ? bar.place >= 4 : bar.place < 4)
    const claim = CLAIMS[letter][bar.place % 4]
    if (collecting && claim) bar.tune(quack, claim, { pan: 0.15, velocity: 0.9 })
    if (bar.place === 7 && bar.until === 16) bar.tune(slideWhistle, '8 B4 6', { pan: -0.2, level: 0.7 })
    if (!(bar.thin && bar.place % 4 < 2)) {
      const line = ['R..R..8.R..7.8..', 'R..R..8...5.7.a.', 'R.8R..8.R..7.8.5', 'R..R..7.8.5.R.a.'][
        bar.place % 4
      ]
      bar.bass(funkBass, bar.isIntro ? 'R.......R.......' : line, { level: bar.loudness })
    }
    const chatter = bar.turn([
      '7..5.76..5.7.65.',
      '7..5.76..57..6.5',
      '7.57..6..5.7.65.',
      '7..5.76.7..5.6.5',
      '7..5..67.5.7.65.',
    ])
    bar.hands(clavinet, chatter, { level: 1, few: true, range: { lowest: 55, highest: 75 }, pan: -0.2 })
    if (bar.isIntro) {
      bar.drum(cowbell, '7...7...7...7...', { level: 0.9, pan: 0.4 })
      return
    }
    if (bar.place % 4 === 3) bar.hands(brass, '9-.9-...........', { stem: 'lead', level: 0.7, few: true })
    if (letter === 'B' && bar.place % 4 === 1)
      bar.hands(brass, '......7-8---....', { stem: 'lead', level: 0.6, few: true })
    playDrums(bar, {
      kit: 'party',
      kicks: ['9.....7...7.....', '9..6......7..6..', '9..6..7...7....6'],
      hat: '8464846484648464',
      ghosts: ['.......2.2.....2', '.........2.2....', '.......2.2......'],
      layers: [
        () => {},
        layer => layer.drum(cowbell, '7...5...7...5.5.', { level: 0.48, pan: 0.4 }),
        layer => layer.drum(shaker, '4464446444644464', { level: 0.43, pan: 0.4 }),
        layer => layer.drum(cowbell, '..5...5...5...5.', { level: 0.48, pan: 0.4 }),
      ],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'party', bass: funkBass, keys: clavinet })
  },
}
