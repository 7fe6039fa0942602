// The drummer: kick cycles, ghosts, layers that change every eight bars, fills, thin bars and the last hit.
import * as cymbals from './instruments/cymbals.mjs'
import * as drums from './instruments/drums.mjs'
import { rim, shaker } from './instruments/percussion.mjs'

/**
 * Steps 4 and 12, the second and fourth beats of the bar.
 */
const BACKBEAT = '....9.......9...'

const KITS = {
  soft: {
    kick: drums.roundKick,
    snare: drums.softSnare,
    hat: cymbals.darkHat,
    snareLevel: 0.7,
    hatLevel: 0.44,
  },
  brushed: {
    kick: drums.roundKick,
    snare: drums.brushedSnare,
    hat: cymbals.hat,
    snareLevel: 0.72,
    hatLevel: 0.44,
  },
  street: { kick: drums.kick, snare: drums.snare, hat: cymbals.darkHat, snareLevel: 0.72, hatLevel: 0.5 },
  party: { kick: drums.kick, snare: drums.woodSnare, hat: cymbals.hat, snareLevel: 0.78, hatLevel: 0.5 },
  machine: {
    kick: drums.machineKick,
    snare: drums.machineSnare,
    hat: cymbals.tightHat,
    snareLevel: 0.76,
    hatLevel: 0.56,
  },
  hard: {
    kick: drums.hardKick,
    snare: drums.hardSnare,
    hat: cymbals.darkHat,
    snareLevel: 0.8,
    hatLevel: 0.5,
  },
  march: { kick: drums.hardKick, snare: drums.marchSnare, hat: cymbals.hat, snareLevel: 0.78, hatLevel: 0.5 },
  drill: {
    kick: drums.hardKick,
    snare: drums.tightSnare,
    hat: cymbals.tightHat,
    snareLevel: 0.86,
    hatLevel: 0.6,
  },
  garage: {
    kick: drums.kick,
    snare: drums.garageSnare,
    hat: cymbals.darkHat,
    snareLevel: 0.8,
    hatLevel: 0.5,
  },
}

/**
 * Each fill replaces both the snare and the kick row of a block's eighth bar, so the two are
 * written to fit together.
 */
const FILLS = [
  { snare: '....9.......9.46', kick: '9......6..8..66.' },
  { snare: '....9..3.3..9.9.', kick: '9......6..8.....' },
  { snare: '....9.......7898', kick: '9.....6...8.....' },
]

/**
 * One layer per block, chosen by block number. The first is empty, so blocks 0, 4, 8 and so on
 * play without an extra instrument.
 */
const LAYERS = [
  () => {},
  bar => bar.drum(shaker, '4.6.4.6.4.6.4.6.', { level: 0.46, pan: -0.4 }),
  bar => bar.drum(cymbals.ride, '7...5.4.7...5.4.', { level: 0.2, pan: 0.4 }),
  bar => bar.drum(rim, '.......5..4.....', { level: 0.41, pan: -0.35, room: 0.2 }),
]

/** Bars a b a c; every second block a a b c, so that no two blocks are the same. */
function kickRow(bar, rows) {
  // Index 2 is reached in every fourth bar, so a part needs at least three kick rows. Bar 2 plays
  // row 0, while bar 10, the same place in the next block, plays row 1.
  const order = bar.block % 2 ? [0, 0, 1, 2] : [0, 1, 0, 2]
  return rows[order[bar.place % 4]]
}

/** A part may have one row, or several that take turns bar by bar. */
const rowOf = (bar, rows) => (typeof rows === 'string' ? rows : rows[bar.place % rows.length])

/**
 * Rows are chosen from the bar's number, place and block alone; chance enters only through the
 * small timing shifts in `Bar`. `kit`, `kicks` and `hat` have no defaults.
 */
export function playDrums(
  bar,
  { kit, kicks, snare = BACKBEAT, second, hat, ghosts = [], layers = LAYERS, fills = FILLS, openHat = 3 },
) {
  const sounds = KITS[kit]
  const backbeat = rowOf(bar, snare)
  // Bars 0, 16, 32 and so on. This comes before the thin branch, so a thin bar can still open with
  // a crash.
  if (bar.place === 0 && bar.block % 2 === 0) {
    bar.drum(cymbals.crash, '9...............', { level: 0.24, loose: 0, pan: 0.25, room: 0.1 })
  }
  // A thin bar keeps the backbeat's rhythm but gives it to the rim, and returns before fills,
  // ghosts, open hat and layers.
  if (bar.thin) {
    bar.kick(sounds.kick, bar.place % 2 ? '9.........7.....' : '9...............', 0.95)
    bar.drum(rim, backbeat, { level: 0.6, late: 0.004, pan: -0.1, room: 0.35 })
    bar.drum(sounds.hat, '7...6...7...6...', { level: sounds.hatLevel * 0.8, pan: 0.2 })
    return
  }
  // The eighth bar of each block, except when it ends the song. An empty `fills` list gives
  // undefined here, which simply means no fill.
  const fill = bar.place === 7 && !bar.isLast ? fills[bar.block % fills.length] : undefined
  // A fill may leave out `kick` or `snare`; the bar's usual row then stands in.
  bar.kick(sounds.kick, fill?.kick ?? kickRow(bar, kicks), 0.95)
  // Shared by both snares, so that they sit the same 4 ms behind the grid and sound as one stroke.
  const strokes = { late: 0.004, loose: 0.002, room: 0.16 }
  bar.drum(sounds.snare, fill?.snare ?? backbeat, { ...strokes, level: sounds.snareLevel })
  if (second) bar.drum(second.instrument, backbeat, { ...strokes, level: second.level, pan: 0.1, room: 0.3 })
  if (!fill && ghosts.length) {
    // Adding the block shifts the order every eight bars: with two rows, bar 0 takes the first and
    // bar 8 the second.
    const row = ghosts[(bar.number + bar.block) % ghosts.length]
    bar.drum(drums.ghostSnare, row, { level: 0.75, late: 0.006, loose: 0.002, pan: -0.05, room: 0.1 })
  }
  bar.drum(sounds.hat, rowOf(bar, hat), { level: sounds.hatLevel, loose: 0.003, pan: 0.2 })
  // By default the fourth bar of each half block, unless a fill is playing. A value outside 0–3
  // leaves the open hat out.
  if (bar.place % 4 === openHat && !fill) {
    bar.drum(cymbals.openHat, '..............6.', { level: 0.36, pan: 0.2 })
  }
  layers[bar.block % layers.length](bar)
}

/** The last bar line: everybody once more, and let it ring. */
export function playEnding(bar, { kit, bass, keys }) {
  bar.kick(KITS[kit].kick, '9...............', 0.95)
  bar.drum(cymbals.crash, '9...............', { level: 0.26, loose: 0, pan: 0.25, room: 0.1 })
  // The dashes hold the root for all 16 steps, and `ring` stretches that to 1.4 bars, past the end
  // of the bar.
  bar.bass(bass, 'R---------------', { ring: 1.4 })
  // The chord is rolled: notes start 18 ms apart instead of the usual 4, so a fourth note comes 54
  // ms after the first.
  bar.hands(keys, '8---------------', { ring: 1.4, spread: 0.018 })
}
