// A song: bars on an exact grid, counted from the drop, and the stems that its notes are added into.
import { bassNote, chordOf, hzOf, progressionOf, rubs } from './harmony.mjs'
import { RATE, randomFrom } from './signal.mjs'

const VARIANTS = 4
const VELOCITY_STEPS = 6
const PHRASE = 8

export class Song {
  constructor(record, score) {
    this.record = record
    this.score = score
    this.random = randomFrom(score.seed)
    this.barSeconds = 240 / record.bpm
    this.introBars = Math.floor(record.dropMs / 1000 / this.barSeconds)
    // A beat may end a quarter of a bar late, never early.
    this.bars = Math.ceil((record.endMs - record.dropMs) / 1000 / this.barSeconds - 0.25)
    this.length = Math.round((record.lengthMs / 1000) * RATE)
    const stem = () => [new Float32Array(this.length), new Float32Array(this.length)]
    this.stems = { drums: stem(), bass: stem(), keys: stem(), lead: stem(), air: stem() }
    this.room = new Float32Array(this.length)
    this.sounds = new Map()
    /** Where each instrument's hands are. */
    this.hands = new Map()
    this.notes = []
    this.kicks = []
    this.outro = score.outro ? progressionOf(score.outro) : []
    this.progressions = Object.fromEntries(
      Object.entries(score.chords).map(([name, text]) => [name, progressionOf(text)]),
    )
  }

  /** Seconds from the start of the file. Steps are sixteenths; the odd ones swing. */
  timeOf(bar, step) {
    const late = Math.floor(step) % 2 ? this.score.swing / 50 - 1 : 0
    return this.record.dropMs / 1000 + bar * this.barSeconds + ((step + late) * this.barSeconds) / 16
  }

  chordsOf(bar) {
    if (bar >= this.bars) return [chordOf(this.score.finale)]
    const leaving = bar - this.bars + this.outro.length
    if (leaving >= 0) return this.outro[leaving]
    const block = Math.floor(bar / PHRASE)
    const form = this.score.form
    const progression = this.progressions[bar < 0 ? form[0] : form[block % form.length]]
    const place = bar < 0 ? bar + this.introBars : bar - block * PHRASE
    // The introduction ends on the last chord, which leads into the drop.
    const offset = bar < 0 ? progression.length - (this.introBars % progression.length) : 0
    return progression[(place + offset) % progression.length]
  }

  /** Renders a sound once and keeps it, as a sampler does. */
  sound(instrument, key, note) {
    if (!this.sounds.has(instrument)) this.sounds.set(instrument, new Map())
    const kept = this.sounds.get(instrument)
    if (!kept.has(key)) {
      const sound = instrument({ ...note, random: this.random })
      const peak = sound.reduce((most, x) => Math.max(most, Math.abs(x)), 1e-9)
      kept.set(
        key,
        sound.map(x => x / peak),
      )
    }
    return kept.get(key)
  }

  hit(instrument, { at, level, pan = 0, room = 0, stem = 'drums', variant }) {
    variant ??= Math.floor(this.random() * VARIANTS)
    this.place(this.stems[stem], this.sound(instrument, variant, {}), at, level, pan)
    if (room) this.addTo(this.room, this.sound(instrument, variant, {}), at, level * room)
  }

  note(stem, instrument, { midi, fromMidi, at, seconds, velocity, level, pan = 0 }) {
    const strength = Math.ceil(velocity * VELOCITY_STEPS) / VELOCITY_STEPS
    const length = Math.max(1, Math.round(seconds * 20)) / 20
    const sound = this.sound(instrument, `${midi} ${fromMidi} ${length} ${strength}`, {
      midi,
      hz: hzOf(midi),
      fromHz: fromMidi && hzOf(fromMidi),
      seconds: length,
      velocity: strength,
    })
    this.notes.push({ stem, midi, from: at, to: at + seconds })
    this.place(this.stems[stem], sound, at, level * velocity ** 1.4, pan)
  }

  /** Whether a note may sound beside what other hands play there. Passing notes may. */
  fits(stem, midi, from, to) {
    const passing = (1.5 * this.barSeconds) / 16
    return !this.notes.some(
      other =>
        other.stem !== stem &&
        rubs(other.midi, midi) &&
        Math.min(to, other.to) - Math.max(from, other.from) > passing,
    )
  }

  place([left, right], sound, at, level, pan) {
    const angle = ((pan + 1) * Math.PI) / 4
    this.addTo(left, sound, at, level * Math.SQRT2 * Math.cos(angle))
    if (right) this.addTo(right, sound, at, level * Math.SQRT2 * Math.sin(angle))
  }

  addTo(track, sound, at, level) {
    const start = Math.round(at * RATE)
    const from = Math.max(0, -start)
    const to = Math.min(sound.length, track.length - start)
    for (let i = from; i < to; i++) track[start + i] += sound[i] * level
  }

  bassNoteOf(chord) {
    return bassNote(chord.root, this.score.lowestBass)
  }
}
