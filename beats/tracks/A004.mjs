// Rust on the Railing: a low piano that will not let go of two notes side by side.
import { playDrums, playEnding } from '../groove.mjs'
import { hardSub } from '../instruments/bass.mjs'
import { brass, piano, strings } from '../instruments/keys.mjs'
import { vinyl } from '../instruments/texture.mjs'

/**
 * Writes one bar of piano in the notation of `bar.tune`. D3, A3, E4, F4 becomes '0 D3, 3 A3, 6 E4,
 * 8 F4, 11 E4, 14 A3 2': `first` returns after `second`, which makes the two rub.
 */
const figure = (low, middle, first, second) =>
  `0 ${low}, 3 ${middle}, 6 ${first}, 8 ${second}, 11 ${first}, 14 ${middle} 2`

/**
 * Row by row these follow the four chords of the same letter in `chords`; change one and the other
 * must change with it. In A the upper pair stays E4 and F4 while the low notes move.
 */
const FIGURES = {
  A: [
    figure('D3', 'A3', 'E4', 'F4'),
    figure('D3', 'A3', 'E4', 'F4'),
    figure('D3', 'Bb3', 'E4', 'F4'),
    figure('C#3', 'G3', 'E4', 'F4'),
  ],
  B: [
    figure('D3', 'Bb3', 'F4', 'G4'),
    figure('D3', 'A3', 'E4', 'F4'),
    figure('E3', 'Bb3', 'D4', 'E4'),
    figure('C#3', 'G3', 'Bb3', 'C#4'),
  ],
}

const BASS = ['R-.R------R-....', 'R-.R------R--.5-', 'R-.R------R-....', 'R-.R------8-.R-.']

export default {
  seed: 104,
  swing: 55,
  chords: { A: 'Dmadd9 | Dmadd9 | Bbmaj7 | A7b9', B: 'Gm9 | Dm | Em7b5 | A7b9' },
  form: 'AAB',
  finale: 'Dmadd9',
  thin: [36],
  stops: [15, 47],
  mix: {
    hardDrums: true,
    oldSampler: true,
    room: { seconds: 1.2, keys: 0.12, lead: 0.2, level: 0.5 },
  },

  start(song) {
    vinyl(song, -43)
  },

  play(bar) {
    const letter = this.form[bar.block % 3]
    if (!(bar.thin && bar.place % 4 < 2) && !bar.isIntro) {
      bar.bass(hardSub, bar.turn(BASS))
    }
    // Played as a tune but put in the keys stem. `Song.fits` compares a note only with other
    // stems, so these notes never keep another keys note from sounding.
    bar.tune(piano, FIGURES[letter][bar.place % 4], { stem: 'keys', level: bar.loudness, pan: -0.1 })
    // Strings enter at bar 2 of the introduction and after that play in odd blocks only.
    if (bar.isIntro ? bar.introPlace >= 2 : bar.block % 2) {
      bar.hands(strings, '5---------------', { level: 0.3, range: { lowest: 62, highest: 79 }, pan: 0.25 })
    }
    if (bar.until < 16) bar.swell()
    if (bar.isIntro) return
    // Stabs close each group of four bars, in bars 3 and 7; the last bar of the block adds a
    // second one on step 10.
    if (bar.place % 4 === 3 && !bar.thin) {
      bar.hands(brass, bar.place === 7 ? '......9-..8-....' : '......9-........', { stem: 'lead', few: true })
    }
    // Bars 1 and 5 of a B block, where the chord is Dm: A, F and D are its three notes, falling.
    if (bar.block % 3 === 2 && bar.place % 4 === 1) bar.tune(brass, '8 A4 2, 10 F4 2, 12 D4 4', { pan: -0.2 })
    playDrums(bar, {
      kit: 'hard',
      kicks: ['9..7......9.....', '9..7......9..6..', '9..7....7.9....7'],
      hat: '8.5.8.5.8.5.8.5.',
      ghosts: ['.......2.2.....2', '.........2......'],
    })
  },

  end(bar) {
    playEnding(bar, { kit: 'hard', bass: hardSub, keys: piano })
  },
}
