// Static Garden: three people in a garage. Quiet while the guitar thinks, loud when it has decided.
import { playDrums, playEnding } from '../groove.mjs'
import { pickBass } from '../instruments/bass.mjs'
import { ride } from '../instruments/cymbals.mjs'
import { highTom, lowTom } from '../instruments/drums.mjs'
import { organ } from '../instruments/keys.mjs'
import { shaker } from '../instruments/percussion.mjs'
import { guitar, loudGuitar, otherGuitar } from '../instruments/plucked.mjs'

const LINE = ['0 F#5 4, 4 D5 4, 8 E5 4, 12 C#5 4', '0 D5 12', '0 F#5 4, 4 A5 4, 8 E5 8', '']

function playLoud(bar) {
  const strum = bar.place % 2 ? '9-----8---8-7-8-' : '9-----8---------'
  const low = { lowest: 47, highest: 64 }
  bar.hands(loudGuitar, strum, { pan: -0.6, range: low, spread: 0.006, level: 0.5 })
  bar.hands(otherGuitar, strum, { pan: 0.6, range: low, spread: 0.008, level: 0.5 })
  bar.bass(pickBass, bar.place % 4 === 3 ? 'R-R-R-R-R-5-8-5-' : 'R-R-R-R-R-R-R-R-')
}

function playQuiet(bar) {
  const order = bar.turn(['01321032', '03214321', '02132132'])
  bar.arpeggio(
    guitar,
    bar.isIntro ? '8.7.8.7.8.7.8.7.' : bar.turn(['7.5.6.5.7.5.6.5.', '7.56..5.7.56..5.']),
    order,
    {
      pans: [-0.3],
      ring: 2,
    },
  )
  bar.hands(organ, '4---------------', { level: 0.5, pan: 0.3 })
  if (bar.isIntro || (bar.thin && bar.place % 4 < 2)) return
  bar.bass(
    pickBass,
    bar.turn(['R-----R-..R-....', 'R-----R-..5-R-..', 'R-----R-..R-5-8-', 'R-..R-R-..R-....']),
  )
}

export default {
  seed: 203,
  swing: 51,
  chords: { A: 'Bm11 | Gmaj7 | Dadd9 | Aadd9', B: 'G5 | D5 | B5 | A5' },
  form: 'AAB',
  finale: 'Bm11',
  thin: [28],
  stops: [15, 39],
  mix: {
    hardDrums: true,
    presence: 2,
    wobble: false,
    intro: { from: 1800, to: 5000 },
    room: { seconds: 1, keys: 0.1, lead: 0.25, level: 0.55 },
    echo: { lead: 0.3, keys: 0.08, steps: 3 },
  },

  play(bar) {
    const loud = !bar.isIntro && this.form[bar.block % 3] === 'B'
    const thinking = bar.isIntro ? bar.introPlace >= 4 : !loud && bar.block % 2 === 1 && bar.place < 4
    if (thinking && LINE[bar.place % 4]) bar.tune(guitar, LINE[bar.place % 4], { pan: 0.3 })
    if (loud) playLoud(bar)
    else playQuiet(bar)
    if (bar.until < 16) bar.swell()
    if (bar.isIntro) {
      if (bar.introPlace >= 6) bar.drum(lowTom, '7.4.6.4.7.4.6.6.', { level: 0.6, pan: -0.3, room: 0.3 })
      return
    }
    playDrums(bar, {
      kit: 'garage',
      kicks: loud
        ? ['9.....7.9.......', '9.....7.9.7.....', '9..7....9.7.....']
        : ['9......7..8.....', '9......7..8....5', '9.....7...8..5..'],
      hat: '8.5.8.5.8.5.8.5.',
      ghosts: ['.......2.2......', '.........2.....2'],
      layers: [
        () => {},
        layer => layer.drum(lowTom, '....4.4.....4.46', { level: 0.4, pan: -0.35, room: 0.2 }),
        layer => layer.drum(ride, '8...6...8...6...', { level: 0.3, pan: 0.4 }),
        layer => layer.drum(shaker, '4.6.4.6.4.6.4.6.', { level: 0.46, pan: -0.4 }),
      ],
    })
    if (bar.place === 7) bar.drum(highTom, '........7.7.6...', { level: 0.38, pan: 0.3, room: 0.2 })
  },

  end(bar) {
    playEnding(bar, { kit: 'garage', bass: pickBass, keys: guitar })
  },
}
