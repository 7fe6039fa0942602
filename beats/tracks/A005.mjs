// Iron Parade: a brass band in boots. The fanfare comes back half a step higher and means it.
import { playDrums, playEnding } from '../groove.mjs'
import { hardSub } from '../instruments/bass.mjs'
import { highTom, lowTom } from '../instruments/drums.mjs'
import { brass, shortStrings, strings } from '../instruments/keys.mjs'
import { shaker } from '../instruments/percussion.mjs'

/**
 * Four bars per entry. Empty bars are rests that `play` skips, and B fills its last one with a
 * falling answer.
 */
const FANFARE = {
  again: ['0 F4 2, 3 Ab4 2, 6 C5 2, 8 F5 4, 12 Eb5 3', '', '0 F4 2, 3 Bb4 2, 6 Db5 2, 8 Gb5 4, 12 F5 3', ''],
  A: ['0 F4 2, 3 Ab4 2, 6 C5 2, 8 Eb5 6', '', '0 F4 2, 3 Bb4 2, 6 Db5 2, 8 F5 6', ''],
  B: [
    '0 F4 2, 3 Bb4 2, 6 Db5 2, 8 C5 6',
    '',
    '0 F4 2, 3 Bb4 2, 6 Db5 2, 8 F5 6',
    '8 Eb5 2, 11 Db5 2, 14 Bb4 2',
  ],
}

const BASS = ['R---..R-..R-....', 'R-......R-5-..a-', 'R---..R-..R-..5-', 'R-....5-R---..a-']

/**
 * Eight chords per letter, one for each bar of a block. After the introduction the fanfare plays
 * only in the first four, so its notes have to suit those.
 */
export default {
  seed: 105,
  swing: 53,
  chords: {
    A: 'Fm7 | % | Gbmaj7 | % | Fm7 | % | Ebm9 | Gbmaj7',
    B: 'Bbm9 | % | Gbmaj7 | % | Dbmaj7 | % | C7b9 | %',
  },
  form: 'AAB',
  finale: 'Fm7',
  thin: [52, 84],
  stops: [15, 47, 79],
  mix: {
    hardDrums: true,
    lead: -7,
    room: { seconds: 1.1, keys: 0.1, lead: 0.22, level: 0.5 },
    wobble: false,
    intro: { from: 1800, to: 5000 },
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    // Bars 0 to 3 of a block, but not in blocks 2, 6, 10. Block 2 is the first B, so B's own
    // fanfare is not heard before block 5.
    const marching = bar.isIntro ? bar.introPlace >= 4 : bar.place < 4 && bar.block % 4 !== 2
    if (marching) {
      const call = FANFARE[!bar.isIntro && bar.block % 3 === 1 ? 'again' : letter][bar.place % 4]
      if (call) {
        bar.tune(brass, call, { pan: 0.2, velocity: 0.9 })
        bar.tune(brass, call, { pan: -0.2, velocity: 0.85, shift: -12 })
      }
    }
    if (!(bar.thin && bar.place % 4 < 2) && !bar.isIntro) {
      bar.bass(hardSub, bar.turn(BASS))
    }
    // Odd blocks accent in threes, on steps 0, 3, 6, 9, 12 and 14; even blocks strike every second
    // step. The first two bars of the introduction have only four strokes.
    const chop = bar.block % 2 ? '8..5..8..5..8.5.' : '8.5.6.5.8.5.6.5.'
    bar.hands(shortStrings, bar.isIntro && bar.introPlace < 2 ? '8...5...8...5...' : chop, { level: 0.9 })
    // Long strings fill the blocks without a fanfare, and also lie under every B.
    if (letter === 'B' || bar.block % 4 === 2) {
      bar.hands(strings, '5---------------', { level: 0.35, range: { lowest: 64, highest: 82 } })
    }
    if (bar.until < 16) bar.swell()
    if (bar.isIntro) {
      // Two strokes a bar, on steps 0 and 8, then five from bar 6 on, to build up to the drop. The
      // return leaves the kit out until then.
      const roll = bar.introPlace < 6 ? '9.......6.......' : '9.....6.9...6.6.'
      bar.drum(lowTom, roll, { level: 0.7, pan: -0.3, room: 0.3 })
      return
    }
    // A fill at the end of every four bars that runs from right to left: high tom on steps 10 and
    // 12, low tom on 13 and 15.
    if (bar.place === 3 || bar.place === 7) {
      bar.drum(highTom, '..........7.6...', { level: 0.38, pan: 0.35, room: 0.2 })
      bar.drum(lowTom, '.............7.8', { level: 0.6, pan: -0.35, room: 0.2 })
    }
    playDrums(bar, {
      kit: 'march',
      kicks: ['9.7.......7.....', '9.......7.7.....', '9.7...7...7.....'],
      hat: '8.6.8.6.8.6.8.6.',
      ghosts: ['.......2........', '.........2.....2'],
      layers: [
        () => {},
        layer => layer.drum(lowTom, '9...............', { level: 0.5, pan: -0.3, room: 0.25 }),
        layer => layer.drum(shaker, '4.6.4.6.4.6.4.6.', { level: 0.46, pan: -0.4 }),
      ],
    })
  },

  // Same kit and bass as in `play`; the brass takes the part of the keys, so the band itself has
  // the last chord.
  end(bar) {
    playEnding(bar, { kit: 'march', bass: hardSub, keys: brass })
  },
}
