// Neon Laundry: three in the morning, warm drums turning, somebody hums.
import { playDrums, playEnding } from '../groove.mjs'
import { softSub } from '../instruments/bass.mjs'
import { tightHat } from '../instruments/cymbals.mjs'
import { clap } from '../instruments/drums.mjs'
import { choir, electricPiano, pad } from '../instruments/keys.mjs'
import { vibes } from '../instruments/mallets.mjs'
import { rim, shaker } from '../instruments/percussion.mjs'

const HUM = {
  A: ['0 C#5 6, 6 E5 4, 10 F#5 12', '', '0 E5 6, 6 C#5 4, 10 B4 12', ''],
  B: ['0 F#5 6, 6 E5 4, 10 C#5 12', '', '0 B4 6, 6 C#5 4, 10 E5 12', ''],
}

export default {
  seed: 202,
  swing: 50,
  lowestBass: 30,
  chords: {
    A: 'Dmaj9 | % | C#m7 | % | F#m9 | % | Bm9 | E9sus',
    B: 'Bm9 | % | C#m7 | % | Dmaj9 | % | E9sus | %',
  },
  form: 'AAB',
  finale: 'F#m9',
  thin: [36],
  stops: [31, 63],
  mix: {
    bass: -3,
    lead: -9,
    presence: 4,
    intro: { from: 1400, to: 4000 },
    room: { seconds: 1.4, keys: 0.16, lead: 0.35, level: 0.55 },
    echo: { lead: 0.3, keys: 0.15, steps: 6 },
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    const humming = bar.isIntro ? bar.introPlace >= 4 : bar.place < 4 && bar.block % 4 !== 1
    const line = HUM[letter][bar.place % 4]
    if (humming && line) bar.tune(choir, line, { pan: -0.1 })
    if (!bar.isIntro && !(bar.thin && bar.place % 4 < 2)) {
      bar.bass(
        softSub,
        ['R-----------....', '......R---..5---', 'R-------..R-....', '..R-..R---....a-'][bar.place % 4],
      )
    }
    bar.hands(
      electricPiano,
      bar.place % 2
        ? bar.turn(['......6---5-----', '....5-----5---4-', '......6-------..'])
        : '7---------------',
      {
        level: 1,
        spread: 0.02,
      },
    )
    bar.hands(pad, '5---------------', { level: 0.35 })
    if (bar.isIntro || bar.block % 2) {
      bar.arpeggio(vibes, '5.4.5.4.5.4.5.4.', '01324310', {
        level: 0.45,
        pans: [-0.5, 0.5, 0],
        range: { lowest: 64, highest: 81 },
      })
    }
    if (bar.until < 16) bar.swell(0.22)
    if (bar.isIntro) return
    if (bar.place % 4 === 2) bar.drum(tightHat, '..................567...', { level: 0.34, pan: -0.2 })
    if (bar.place % 4 === 3) bar.drum(tightHat, '........................45566677', { level: 0.3, pan: 0.3 })
    playDrums(bar, {
      kit: 'machine',
      kicks: ['9.........6.....', '9.....6.........', '9..6......6.....'],
      snare: '........9.......',
      second: { instrument: clap, level: 0.5 },
      hat: ['7.5.7.5.7.5.7.5.', '7.5.7.557.5.7.5.'],
      layers: [
        () => {},
        layer => layer.drum(rim, '......5......5..', { level: 0.44, pan: -0.4, room: 0.3 }),
        layer => layer.drum(shaker, '4.6.4.6.4.6.4.6.', { level: 0.41, pan: 0.4 }),
      ],
      fills: [
        { snare: '........9.....7.', kick: '9.........6.....' },
        { snare: '........9..6..7.', kick: '9.....6.........' },
      ],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'machine', bass: softSub, keys: electricPiano })
  },
}
