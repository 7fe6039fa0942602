// Hydrant Season: a block party in July. The horns call, the turntable answers.
import { playDrums, playEnding } from '../groove.mjs'
import { synthBass } from '../instruments/bass.mjs'
import { brass, organ } from '../instruments/keys.mjs'
import { conga, cowbell, lowConga, shaker } from '../instruments/percussion.mjs'
import { scratch } from '../instruments/winds.mjs'

/**
 * Two calls per entry, each followed by a bar left free for the turntable.
 */
const CALLS = {
  again: ['0 E5 1, 2 E5 1, 4 D5 1, 6 C5 1, 8 A4 3', '0 E5 1, 3 G5 1, 6 A5 1, 8 F#5 3'],
  A: ['0 E5 1, 3 D5 1, 6 C5 1, 8 D5 3', '0 E5 1, 3 G5 1, 6 F#5 1, 8 D5 3'],
  B: ['0 E5 1, 3 C5 1, 6 A4 1, 8 C5 3', '0 D5 1, 3 F5 1, 6 E5 1, 8 D5 3'],
}

/**
 * `level` scales both drums together and keeps their balance: the introduction's 1.6 turns 0.51
 * and 0.58 into about 0.82 and 0.93.
 */
function congas(bar, level = 1) {
  bar.drum(conga, bar.place % 2 ? '..4..6.7..4..5..' : '..4..6.7....4...', {
    level: 0.51 * level,
    pan: -0.45,
  })
  bar.drum(lowConga, bar.place % 2 ? '..........6...67' : '..........6.6...', {
    level: 0.58 * level,
    pan: -0.3,
  })
}

const BASS = ['R-.8......R..8..', 'R-.8...5..R.7.a.', 'R-.8..8...R..8..', 'R-.8...5..R.5.a.']

/**
 * A has two chords and goes round four times in an eight-bar block; B has four and goes round
 * twice. Swing 56 puts odd sixteenths 0.12 of a step late.
 */
export default {
  seed: 102,
  swing: 56,
  chords: { A: 'Am7 | D9', B: 'Fmaj7 | Em7 | Dm9 | E7#9' },
  form: 'AAB',
  finale: 'Am9',
  thin: [44],
  stops: [15, 47],
  mix: { room: { seconds: 0.7, keys: 0.06, lead: 0.2, level: 0.45 }, width: 0.35 },

  pickUp(bar) {
    bar.drum(scratch, '....8...........', { level: 1.2, stem: 'lead', pan: -0.2 })
    bar.drum(conga, '........6...6.66', { level: 0.9, pan: -0.45 })
    bar.drum(lowConga, '..........6..6..', { level: 0.9, pan: -0.3 })
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    // Every fourth block (3, 7, 11) rests from the horn calls and their regular answer.
    const busy = bar.block % 4 !== 3
    // Congas and organ carry the introduction alone, apart from one scratch. The return keeps
    // horns, bass and kit out of it.
    if (bar.isIntro) {
      congas(bar, 1.6)
      if (bar.introPlace === 2) bar.drum(scratch, '........9.......', { level: 1.2, stem: 'lead', pan: 0.2 })
      bar.hands(organ, '..6...6...6...6.')
      return
    }
    // The horns call in bars 0, 2 and 4 of a block and leave bar 6 empty. Halving the place picks
    // the call: 0 gives the first, 2 the second, 4 the first again.
    if (busy && bar.place % 2 === 0 && bar.place < 6) {
      const call = CALLS[bar.block % 3 === 1 ? 'again' : letter][(bar.place / 2) % 2]
      bar.tune(brass, call, { pan: 0.25, velocity: 0.85 })
      // The same call once more, shifted by -12 and a little softer, on the opposite side, so that
      // the pair sounds wide.
      bar.tune(brass, call, { pan: -0.25, velocity: 0.8, shift: -12, level: 0.8 })
    }
    // Bars 1 and 5, each straight after a horn call.
    if (busy && bar.place % 4 === 1)
      bar.drum(scratch, '........9.......', { level: 0.9, stem: 'lead', pan: 0.2 })
    // Does not ask for `busy`, so block 3 still gets this scratch. In block 1 it joins the one
    // above, and bar 5 then has strokes on steps 4, 8 and 10.
    if (bar.block % 2 && bar.place === 5) {
      bar.drum(scratch, '....9.....7.....', { level: 0.8, stem: 'lead', pan: -0.2 })
    }
    if (!(bar.thin && bar.place % 4 < 2)) {
      bar.bass(synthBass, bar.turn(BASS))
    }
    // B keeps one fixed row of organ; A takes turns among three.
    if (letter === 'B') bar.hands(organ, '6-----5-6-----5-', { level: 0.8 })
    else bar.hands(organ, bar.turn(['..6...6...6...6.', '..6..5....6...6.', '..6...6..56...6.']))
    congas(bar)
    // The first layer adds nothing on purpose: it leaves the kit by itself. The others each add
    // one percussion row.
    playDrums(bar, {
      kit: 'party',
      kicks: ['9.7.......7..7..', '9.7....5..7.....', '9.7....5..7..7.5'],
      hat: '8464846484648464',
      ghosts: ['.......2.2......', '.........2.....3'],
      layers: [
        () => {},
        layer => layer.drum(cowbell, '7...5.5.7...5...', { level: 0.48, pan: 0.45 }),
        layer => layer.drum(shaker, '4464446444644464', { level: 0.46, pan: 0.4 }),
        layer => layer.drum(cowbell, '7..5..5.7..5..5.', { level: 0.42, pan: 0.45 }),
      ],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'party', bass: synthBass, keys: organ })
  },
}
