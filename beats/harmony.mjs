// Notes, chords and where the hands find them.

const LETTERS = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 }
const ACCIDENTALS = { '': 0, b: -1, '#': 1 }

const pitchClass = name => (LETTERS[name[0]] + ACCIDENTALS[name.slice(1)] + 12) % 12

/** 'Eb4' → 63, as on a MIDI keyboard. */
export function midiOf(name) {
  const [, tone, octave] = /^([A-G][b#]?)(\d)$/.exec(name)
  return pitchClass(tone) + 12 * (Number(octave) + 1)
}

export const hzOf = midi => 440 * 2 ** ((midi - 69) / 12)

/** What the hands play above the bass, in semitones from the root: never the root itself. */
const QUALITIES = {
  m: { third: 3, fifth: 7, seventh: 10, hands: [3, 7, 12] },
  m7: { third: 3, fifth: 7, seventh: 10, hands: [3, 7, 10] },
  m9: { third: 3, fifth: 7, seventh: 10, hands: [3, 7, 10, 14] },
  m11: { third: 3, fifth: 7, seventh: 10, hands: [3, 10, 14, 17] },
  madd9: { third: 3, fifth: 7, seventh: 10, hands: [3, 7, 14] },
  m7b5: { third: 3, fifth: 6, seventh: 10, hands: [3, 6, 10] },
  maj: { third: 4, fifth: 7, seventh: 11, hands: [4, 7, 12] },
  add9: { third: 4, fifth: 7, seventh: 11, hands: [4, 7, 14] },
  maj7: { third: 4, fifth: 7, seventh: 11, hands: [4, 7, 11] },
  maj9: { third: 4, fifth: 7, seventh: 11, hands: [4, 7, 11, 14] },
  69: { third: 4, fifth: 7, seventh: 9, hands: [4, 7, 9, 14] },
  9: { third: 4, fifth: 7, seventh: 10, hands: [4, 7, 10, 14] },
  13: { third: 4, fifth: 7, seventh: 10, hands: [4, 10, 14, 21] },
  '9sus': { third: 5, fifth: 7, seventh: 10, hands: [5, 10, 14] },
  '7b9': { third: 4, fifth: 7, seventh: 10, hands: [4, 7, 10, 13] },
  '7#9': { third: 4, fifth: 7, seventh: 10, hands: [4, 10, 15] },
  '7#9b13': { third: 4, fifth: 7, seventh: 10, hands: [4, 10, 15, 20] },
  5: { third: 7, fifth: 7, seventh: 12, hands: [7, 12] },
}

export function chordOf(name) {
  const [, tone, quality] = /^([A-G][b#]?)(.*)$/.exec(name)
  if (!QUALITIES[quality]) throw new Error(`Unknown chord: ${name}`)
  const { hands } = QUALITIES[quality]
  // With three fingers the fifth goes first, then the ninth: third and seventh say what the chord is.
  const spare = hands.includes(7) ? 7 : 14
  const few = hands.length > 3 ? hands.filter(interval => interval !== spare) : hands
  return { name, root: pitchClass(tone), ...QUALITIES[quality], few }
}

/** 'Fm9 | Bb13 Eb9 | %' → the chords of each bar; % says the last bar again. */
export function progressionOf(text) {
  const bars = []
  for (const bar of text.split('|')) {
    const names = bar.trim().split(/\s+/)
    bars.push(names[0] === '%' ? bars.at(-1) : names.map(chordOf))
  }
  return bars
}

/** The one octave where a bass is deep and small speakers still hear it. */
export const bassNote = (root, lowest = 28) => lowest + ((((root - lowest) % 12) + 12) % 12)

/** Two notes that hurt: a semitone, or one an octave or two apart. */
export const rubs = (a, b) => [1, 13, 25].includes(Math.abs(a - b))

const HANDS = { lowest: 52, highest: 72 }

/** The places for a chord's notes, as semitones from its root, that move the hands least from where they are. */
export function voice(chord, last, { lowest, highest } = HANDS, intervals = chord.hands) {
  let best = { cost: Infinity, notes: [] }
  const choices = intervals.map(interval => {
    const places = []
    for (let midi = lowest; midi <= highest; midi++)
      if ((midi - chord.root - interval) % 12 === 0) places.push(midi)
    return places
  })
  const combine = (index, notes) => {
    if (index < choices.length) for (const midi of choices[index]) combine(index + 1, [...notes, midi])
    else {
      const sorted = notes.toSorted((a, b) => a - b)
      const cost = costOf(sorted, last ?? [55, 59, 63, 67], intervals.includes(15))
      if (cost < best.cost) best = { cost, notes: sorted }
    }
  }
  combine(0, [])
  return best.notes
}

function costOf(notes, last, hasSharpNinth) {
  let cost = Math.max(0, notes.at(-1) - notes[0] - 15)
  for (const [i, midi] of notes.entries()) {
    cost += Math.abs(midi - last[Math.min(i, last.length - 1)])
    for (const other of notes.slice(i + 1)) if ([13, 25].includes(other - midi)) cost += 100
    const gap = notes[i + 1] - midi
    // A sharp ninth bites when it lies above the third and only hurts beside it.
    if (gap === 1) cost += hasSharpNinth ? 50 : 4
    if (gap === 2) cost += 1
    if (gap < 3 && midi < 57) cost += 4
  }
  return cost
}

const NAMES = ['C', 'Db', 'D', 'Eb', 'E', 'F', 'F#', 'G', 'Ab', 'A', 'Bb', 'B']
export const midiName = midi => `${NAMES[midi % 12]}${Math.floor(midi / 12) - 1}`
