// One bar and the short notation in which the beats are written.
//
// A row has 16 characters, one for each sixteenth: a digit 1–9 plays that loud, `-` holds the note, `.` is silence.
// Rows of 24 are triplets, rows of 32 thirty-seconds.
// A bass row names tones instead: R root, 3, 5, 7, 8 octave, `a` a semitone under the next root, `A` above it.
// A tune is a list of `step note [length in steps]`: '4 C5, 7 Eb5, 10 G5 6'.
import { midiOf, voice } from './harmony.mjs'
import { SWELL_SECONDS, swell } from './instruments/cymbals.mjs'

const STEPS = 16
/** How far a player strays from the grid, in seconds. */
const LOOSE = 0.0025
const STRUM = 0.004

export class Bar {
  constructor(song, number) {
    this.song = song
    this.number = number
    this.isIntro = number < 0
    this.isLast = number === song.bars - 1
    this.block = Math.floor(Math.max(0, number) / 8)
    /** 0–7 in its block of eight; the introduction counts down to 7 as well. */
    this.place = ((number % 8) + 8) % 8
    this.introPlace = number + song.introBars
    this.thin = (song.score.thin ?? []).includes(number - (number % 4)) && !this.isIntro
    /** Nothing starts from this step on: the hole before a drop, or before a new block. */
    this.until = number === -1 ? 12 : (song.score.stops ?? []).includes(number) ? 12 : STEPS
    const chords = song.chordsOf(number)
    this.chords = chords.map((chord, i) => ({
      chord,
      from: (i * STEPS) / chords.length,
      to: ((i + 1) * STEPS) / chords.length,
    }))
    this.loudness = this.isIntro ? 0.55 : 1
  }

  /** One of several rows, another one in the same place of the next block. */
  turn(rows) {
    return rows[(this.place + this.block) % rows.length]
  }

  at(step) {
    return this.song.timeOf(this.number, step)
  }

  stray(amount = LOOSE) {
    return (this.song.random() * 2 - 1) * amount
  }

  /** Reads a row into notes `{ mark, step, steps }`. */
  *read(row) {
    if (![16, 24, 32].includes(row.length)) throw new Error(`A row of ${row.length} steps: ${row}`)
    const size = STEPS / row.length
    for (let i = 0; i < row.length && i * size < this.until; i++) {
      if (row[i] === '.' || row[i] === '-') continue
      let end = i + 1
      while (row[end] === '-') end++
      yield { mark: row[i], step: i * size, steps: Math.min(end * size, this.until) - i * size }
    }
  }

  drum(instrument, row, { level, late = 0, loose = LOOSE, pan = 0, room = 0, stem } = {}) {
    for (const { mark, step } of this.read(row)) {
      const strength = (Number(mark) / 9) ** 1.4
      const at = this.at(step) + late + this.stray(loose)
      this.song.hit(instrument, { at, level: level * strength * this.loudness, pan, room, stem })
    }
  }

  kick(instrument, row, level) {
    for (const { mark, step } of this.read(row)) {
      // The bar line is what everything else is measured against: exact, and always the same hit.
      const exact = step === 0
      const at = this.at(step) + (exact ? 0 : this.stray())
      const strength = (Number(mark) / 9) ** 1.4
      this.song.kicks.push({ at, strength, instrument })
      this.song.hit(instrument, { at, level: level * strength, variant: exact ? 0 : undefined })
    }
  }

  /** Leads into the next bar line. */
  swell(level = 0.3) {
    const at = this.song.timeOf(this.number + 1, 0) - SWELL_SECONDS
    this.song.hit(swell, { at, level: level * this.loudness, room: 0.1 })
  }

  chordAt(step) {
    return this.chords.findLast(({ from }) => from <= step).chord
  }

  /** The hands: four notes without the root, in the place nearest to the last ones. */
  hands(
    instrument,
    row,
    { level = 1, pan = 0, shift = 0, stem = 'keys', spread = STRUM, range, few = false, ring = 1 } = {},
  ) {
    for (const { mark, step, steps } of this.read(row)) {
      const chord = this.chordAt(step)
      const notes = voice(chord, this.song.hands.get(instrument), range, few ? chord.few : chord.hands)
      this.song.hands.set(instrument, notes)
      const at = this.at(step) + this.stray()
      const seconds = (this.at(step + steps) - this.at(step)) * ring - 0.01
      for (const [i, note] of notes.entries()) {
        const midi = note + shift
        if (!this.song.fits(stem, midi, at, at + seconds)) continue
        this.song.note(stem, instrument, {
          midi,
          at: at + i * spread,
          seconds,
          velocity: (Number(mark) / 9) * (0.94 + 0.06 * i),
          level: level * this.loudness,
          pan: pan + (i - 1.5) * 0.12,
        })
      }
    }
  }

  /** The chord's notes one at a time: `order` counts them from the lowest, 4 and more an octave higher. */
  arpeggio(instrument, row, order, { level = 1, pans = [0], range, stem = 'keys', ring = 1 } = {}) {
    let count = 0
    for (const { mark, step, steps } of this.read(row)) {
      const notes = voice(this.chordAt(step), this.song.hands.get(order), range)
      this.song.hands.set(order, notes)
      const tone = Number(order[count % order.length])
      const midi = notes[(tone % 4) % notes.length] + (tone > 3 ? 12 : 0)
      const pan = pans[count % pans.length]
      count++
      const at = this.at(step) + this.stray()
      const seconds = (this.at(step + steps) - this.at(step)) * ring - 0.005
      if (!this.song.fits(stem, midi, at, at + seconds)) continue
      const velocity = Number(mark) / 9
      this.song.note(stem, instrument, { midi, at, seconds, velocity, level: level * this.loudness, pan })
    }
  }

  /** `slides` for instruments that draw one note into the next. */
  tune(
    instrument,
    text,
    { level = 1, pan = 0, shift = 0, stem = 'lead', velocity = 0.75, slides = false } = {},
  ) {
    const notes = text.split(',').map(note => note.trim().split(' '))
    let fromMidi
    for (const [i, [start, name, length]] of notes.entries()) {
      const step = Number(start)
      if (step >= this.until) break
      const next = notes[i + 1] ? Number(notes[i + 1][0]) : step + 4
      const end = step + Number(length ?? next - step)
      const seconds = this.at(this.until < STEPS ? Math.min(end, this.until) : end) - this.at(step) - 0.005
      const midi = midiOf(name) + shift
      const at = this.at(step) + this.stray()
      const accent = velocity * (0.92 + 0.16 * this.song.random())
      this.song.note(stem, instrument, { midi, fromMidi, at, seconds, velocity: accent, level, pan })
      if (slides) fromMidi = midi
    }
  }

  bass(instrument, row, { level = 1, velocity = 0.8, slides = false, ring = 1 } = {}) {
    const next = this.song.bassNoteOf(this.song.chordsOf(this.number + 1)[0])
    let fromMidi
    for (const { mark, step, steps } of this.read(row)) {
      const chord = this.chordAt(step)
      const root = this.song.bassNoteOf(chord)
      const tones = {
        R: root,
        3: root + chord.third,
        5: root + chord.fifth,
        7: root + chord.seventh,
        8: root + 12,
        a: next - 1,
        A: next + 1,
      }
      const at = this.at(step) + (step === 0 ? 0 : this.stray())
      const seconds = (this.at(step + steps) - this.at(step)) * ring - 0.012
      const midi = tones[mark]
      const accent = velocity * (mark === 'R' ? 1 : 0.88)
      this.song.note('bass', instrument, { midi, fromMidi, at, seconds, velocity: accent, level })
      if (slides) fromMidi = midi
    }
  }
}
