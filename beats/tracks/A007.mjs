// Night Ferry: a thumb piano counts three while the drums count four; they meet again every third bar.
import { playDrums, playEnding } from '../groove.mjs'
import { softSub } from '../instruments/bass.mjs'
import { darkPad, electricPiano } from '../instruments/keys.mjs'
import { thumbPiano } from '../instruments/mallets.mjs'
import { rim, shaker } from '../instruments/percussion.mjs'
import { vinyl } from '../instruments/texture.mjs'
import { flute } from '../instruments/winds.mjs'

const EVERY_THIRD = ['7..5..6..5..6..5', '..7..5..6..5..6.', '.7..5..6..5..6..']
const ORDERS = ['02134', '31204', '04231']

export default {
  seed: 107,
  swing: 57,
  chords: { A: 'Gbmaj9 | Ab13 | Bbm9 | Db69', B: 'Ebm9 | Ab13 | Dbmaj9 | Bbm9' },
  form: 'AAB',
  finale: 'Db69',
  thin: [36],
  stops: [31, 55],
  mix: {
    presence: 5,
    lead: -9,
    room: { seconds: 1.4, keys: 0.16, lead: 0.3, level: 0.5 },
    echo: { lead: 0.3, keys: 0.12, steps: 3 },
  },

  start(song) {
    vinyl(song, -44)
  },

  pickUp(bar) {
    bar.arpeggio(thumbPiano, '....5.....4..5..', '0213', { range: { lowest: 65, highest: 82 } })
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    const counted = bar.introPlace
    if (!bar.isIntro && !(bar.thin && bar.place % 4 < 2)) {
      bar.bass(softSub, ['R--------.R---..', 'R------R--R---a-'][bar.place % 2])
    }
    if (bar.isIntro || bar.place < 6) {
      bar.arpeggio(thumbPiano, EVERY_THIRD[counted % 3], ORDERS[bar.block % 3], {
        pans: [-0.35, 0.1, 0.4],
        range: { lowest: 65, highest: 82 },
      })
    }
    bar.hands(darkPad, '6---------------', { level: bar.isIntro ? 0.5 : 0.28 })
    if (bar.isIntro) return
    if (bar.block % 2)
      bar.hands(electricPiano, bar.turn(['....5---....4---', '....5-----......', '....5---..4-----']), {
        level: 0.4,
        pan: 0.25,
      })
    if (letter === 'B' && bar.place % 4 === 2)
      bar.tune(flute, '4 F5, 7 Ab5, 10 Eb5 6', { slides: true, pan: -0.25 })
    playDrums(bar, {
      kit: 'soft',
      kicks: ['9.........8.....', '9......5..8.....', '9..5......8.....'],
      hat: '7.4574.47.4574.4',
      ghosts: ['.......2........', '.........2.....2'],
      layers: [
        layer => layer.drum(rim, '......5.........', { level: 0.41, pan: -0.4, room: 0.3 }),
        layer => layer.drum(shaker, '4.6.4.6.4.6.4.6.', { level: 0.41, pan: 0.4 }),
        layer => layer.drum(rim, '...4..5..4..5...', { level: 0.37, pan: -0.4, room: 0.3 }),
      ],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'soft', bass: softSub, keys: electricPiano })
  },
}
