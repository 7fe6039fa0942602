// Porch Light: the flute asks a question, one bar of evening answers.
import { playDrums, playEnding } from '../groove.mjs'
import { uprightBass } from '../instruments/bass.mjs'
import { electricPiano } from '../instruments/keys.mjs'
import { conga, lowConga, rim, shaker } from '../instruments/percussion.mjs'
import { nylonGuitar } from '../instruments/plucked.mjs'
import { vinyl } from '../instruments/texture.mjs'
import { flute } from '../instruments/winds.mjs'

const QUESTIONS = {
  A: ['2 F#5, 4 A5, 8 E5 6', '', '2 F#5, 4 D5, 8 C#5 6', ''],
  B: ['2 A5, 4 G#5, 8 E5 6', '', '2 F#5, 4 A5, 8 C#6 6', '4 B5, 8 F#5 6'],
}

export default {
  seed: 106,
  swing: 57,
  chords: { A: 'Dmaj9 | C#m7 | Bm9 | A69', B: 'F#m9 | Bm9 | Dmaj9 | E9sus' },
  form: 'AAB',
  finale: 'A69',
  thin: [28],
  stops: [23],
  mix: {
    lead: -9,
    presence: 4,
    intro: { from: 1300, to: 3500 },
    room: { seconds: 1.1, keys: 0.12, lead: 0.3, level: 0.5 },
  },

  start(song) {
    vinyl(song, -46)
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    const asking = bar.isIntro ? bar.introPlace >= 4 : bar.block % 4 === 3 ? bar.place >= 4 : bar.place < 4
    const question = QUESTIONS[letter][bar.place % 4]
    if (asking && question) bar.tune(flute, question, { slides: true, pan: 0.2 })
    if (!bar.isIntro && !(bar.thin && bar.place % 4 < 2)) {
      bar.bass(
        uprightBass,
        ['R-----5-..R-....', 'R-----5-..R--.a-', 'R-----R-..8-5-..', 'R-----5-..3-5-A-'][bar.place % 4],
      )
    }
    const picking = bar.place % 2 ? '7.5.6.5..56.5...' : '7.5.6.5.7.5.6...'
    bar.arpeggio(nylonGuitar, picking, bar.block % 2 ? '02134' : '01232', { pans: [-0.25], ring: 1.8 })
    bar.hands(nylonGuitar, bar.place % 4 === 3 ? '6-------..5-4---' : '6---------------', {
      level: 0.7,
      pan: 0.3,
      spread: 0.014,
    })
    if (bar.isIntro) return
    if (letter === 'B') bar.hands(electricPiano, '....5-......5-..', { level: 0.5, pan: 0.3 })
    playDrums(bar, {
      kit: 'brushed',
      kicks: ['9.....6...8.....', '9.....6...8....4', '9.....6...8..5..'],
      hat: '7.4.7.4.7.4.7.4.',
      ghosts: ['.......2.2......', '.........2......'],
      layers: [
        () => {},
        layer => {
          layer.drum(conga, '..4...5.....4.5.', { level: 0.44, pan: -0.4 })
          layer.drum(lowConga, '..........5.....', { level: 0.51, pan: -0.3 })
        },
        layer => layer.drum(shaker, '4.6.4.6.4.6.4.6.', { level: 0.41, pan: 0.4 }),
        layer => layer.drum(rim, '......4....5....', { level: 0.37, pan: 0.35, room: 0.2 }),
      ],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'brushed', bass: uprightBass, keys: nylonGuitar })
  },
}
