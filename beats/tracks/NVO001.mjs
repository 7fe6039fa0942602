// Last Platform: the train is gone. Glass notes on wet tiles, and a bass that slides after it.
import { playDrums, playEnding } from '../groove.mjs'
import { hardSub } from '../instruments/bass.mjs'
import { tightHat } from '../instruments/cymbals.mjs'
import { clap } from '../instruments/drums.mjs'
import { choir, piano, strings } from '../instruments/keys.mjs'
import { glass } from '../instruments/mallets.mjs'
import { rim } from '../instruments/percussion.mjs'

const TUNE = [
  '0 G#5 3, 3 E5 3, 6 D#5 2, 8 C#5 6',
  '4 C#5 2, 6 D#5 2, 8 E5 6',
  '0 G#5 3, 3 E5 3, 6 C#5 2, 8 B4 6',
  '4 C#5 2, 6 B4 2, 8 G#4 6',
  '0 A5 3, 3 E5 3, 6 C#5 2, 8 G#4 6',
  '4 C#5 2, 6 E5 2, 8 A4 6',
  '0 G#5 3, 3 D#5 3, 6 F#5 2, 8 D#5 6',
  '4 C5 2, 6 D#5 2, 8 F#5 6',
]

export default {
  seed: 201,
  swing: 50,
  lowestBass: 29,
  chords: {
    A: 'C#m | % | Amaj7 | % | F#m9 | % | G#7b9 | %',
    B: 'F#m9 | % | C#m | % | Amaj7 | % | G#7b9 | %',
  },
  form: 'AAB',
  finale: 'C#m',
  thin: [44],
  stops: [15, 47, 71],
  mix: {
    bass: -2.5,
    hardDrums: true,
    wobble: false,
    room: { seconds: 1.4, keys: 0.14, lead: 0.3, level: 0.5 },
    echo: { lead: 0.35, keys: 0, steps: 6 },
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    const playing = bar.isIntro || (bar.block % 4 === 2 ? bar.place >= 4 : bar.place < 4)
    if (playing) bar.tune(glass, TUNE[bar.place], { pan: 0.15 })
    if (!bar.isIntro && !(bar.thin && bar.place % 4 < 2)) {
      const lines = ['R-----..R-----..', '..R---..5---8---', 'R-----..R---....', 'R---..R-8---5---']
      bar.bass(hardSub, bar.turn(lines), { slides: true })
    }
    bar.arpeggio(
      piano,
      letter === 'A'
        ? bar.turn(['7..6..7.6..5..6.', '7..6..7....5..6.', '7..6..7.6.....6.'])
        : '7.....6.....6...',
      '0123',
      { pans: [-0.2] },
    )
    bar.hands(bar.block % 2 ? choir : strings, '5---------------', { level: 0.4, pan: 0.15 })
    if (bar.until < 16) bar.swell()
    if (bar.isIntro) return
    if (bar.place % 4 === 1 && !bar.thin) {
      bar.drum(tightHat, '......................5566667777', { level: 0.36, pan: -0.25 })
    }
    playDrums(bar, {
      kit: 'drill',
      kicks: ['9.....7.........', '9..7..........7.', '9..7...7........'],
      snare: ['........9.......', '............9...'],
      second: { instrument: clap, level: 0.4 },
      hat: ['7..7..6.7..7..6.', '7..7..6.7..7....'],
      layers: [
        () => {},
        layer => layer.drum(rim, '...5..5....5..5.', { level: 0.48, pan: 0.4, room: 0.3 }),
        layer => layer.drum(rim, '......5.......5.', { level: 0.48, pan: -0.4, room: 0.3 }),
      ],
      fills: [
        { snare: '........9...7.7.', kick: '9.....7.........' },
        { snare: '....7.......9...', kick: '9..7............' },
      ],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'drill', bass: hardSub, keys: piano })
  },
}
