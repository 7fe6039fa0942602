// Payphone Robot: bells that count left and right without a trace of swing, and a bass as long as the street.
import { playDrums, playEnding } from '../groove.mjs'
import { machineSub } from '../instruments/bass.mjs'
import { clap } from '../instruments/drums.mjs'
import { darkPad } from '../instruments/keys.mjs'
import { bellTone } from '../instruments/mallets.mjs'
import { cowbell, rim, shaker } from '../instruments/percussion.mjs'

/**
 * One entry for each of the eight bars of a block. An empty string is falsy, so `play` skips that
 * bar.
 */
const DIALS = [
  '0 E5 2, 6 G5 2, 8 F#5 4',
  '',
  '0 E5 2, 6 D5 2, 8 B4 4',
  '',
  '0 E5 2, 6 G5 2, 8 A5 4',
  '',
  '0 F#5 2, 6 D#5 2, 8 B4 4',
  '8 B4 1, 10 B4 1, 12 D#5 1, 14 F#5 1',
]

/**
 * Swing 50 gives 50 / 50 - 1 = 0: every sixteenth falls exactly on the grid. Both progressions
 * have eight entries, one for each bar of a block, in step with DIALS.
 */
export default {
  seed: 103,
  swing: 50,
  chords: {
    A: 'Em9 | % | Cmaj9 | % | Am9 | % | B7b9 | %',
    B: 'Gmaj9 | % | F#m7b5 | B7b9 | Em9 | % | Am9 | B7b9',
  },
  form: 'AAB',
  finale: 'Em9',
  thin: [60],
  stops: [31, 71, 103],
  mix: {
    bass: -3,
    lead: -9,
    wobble: false,
    room: { seconds: 1.3, keys: 0.12, lead: 0.2, level: 0.45 },
    echo: { lead: 0.35, keys: 0.1, steps: 6 },
  },

  // Keeps to the same range and the same two sides as the bells in `play`, so that the lead-in
  // joins them without a jump.
  pickUp(bar) {
    bar.arpeggio(bellTone, '........5...5...', '02', {
      pans: [-0.75, 0.75],
      range: { lowest: 64, highest: 81 },
    })
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    const high = { lowest: 64, highest: 81 }
    // The cowbell melody needs an A block whose number is not a multiple of four. It is therefore
    // silent in block 0, first heard in block 1, missing in block 2, which is B, and back in block
    // 3.
    if (!bar.isIntro && letter === 'A' && bar.block % 4 !== 0 && DIALS[bar.place]) {
      bar.tune(cowbell, DIALS[bar.place], { pan: 0.1 })
    }
    if (!(bar.thin && bar.place % 4 < 2) && !bar.isIntro) {
      // Chosen by place and not by turns, so the same four bars of bass come round in the same
      // order each time.
      const rows = ['R-----------....', '......R-----5---', 'R-----------....', '....R-....R---a-']
      bar.bass(machineSub, rows[bar.place % 4])
    }
    // Another order of chord notes for each block of the form, which keeps a repeated A from
    // sounding the same.
    const order = ['0213', '3120', '0231'][bar.block % 3]
    // Eight bells in a dense bar, four in a sparse one. The introduction starts sparse and fills
    // up from its bar 4; afterwards blocks 2, 6, 10 thin out again.
    const dense = bar.isIntro ? bar.introPlace >= 4 : bar.block % 4 !== 2
    bar.arpeggio(bellTone, dense ? '7.5.6.5.7.5.6.5.' : '7...6...7...6...', order, {
      pans: [-0.75, 0.75],
      range: high,
    })
    bar.hands(darkPad, '5---------------', { level: 0.5 })
    // Stands before the return below, so bars of the introduction can swell too.
    if (bar.until < 16) bar.swell()
    if (bar.isIntro) return
    // Snare and hat are written out here. Only the last hat row fills all of steps 12 to 15, a
    // short roll into the next bar.
    playDrums(bar, {
      kit: 'machine',
      kicks: ['9.....7...6.....', '9.........7...5.', '9..7......7.7...'],
      snare: '........9.......',
      second: { instrument: clap, level: 0.55 },
      hat: ['8.6.8.6.8.6.8.6.', '8.6.8.6.8.6.8.6.', '8.6.8.6.8.6.8.6.', '8.6.8.6.8.6.8766'],
      layers: [
        () => {},
        layer => layer.drum(rim, '...5.....5..5...', { level: 0.48, pan: -0.5, room: 0.25 }),
        layer => layer.drum(shaker, '..6...6...6...6.', { level: 0.54, pan: 0.5 }),
        layer => layer.drum(rim, '...5..5....5..5.', { level: 0.48, pan: 0.5, room: 0.25 }),
      ],
      fills: [
        { snare: '........9...7.88', kick: '9.....7.........' },
        { snare: '........9.......', kick: '9.....7...6.....' },
        { snare: '....7...9..7..8.', kick: '9...............' },
      ],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'machine', bass: machineSub, keys: darkPad })
  },
}
