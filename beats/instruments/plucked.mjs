// Plucked strings: one period of a pulse that runs round a delay line and softens on every turn.
import { add, damp, fall, filter, noise, RATE, saturate, shape } from '../signal.mjs'

function pluck({ hz, seconds, random, softness, sustain }) {
  // The two-point average in the loop takes half a sample itself; without the .5 high notes are flat.
  const period = RATE / hz - 0.5
  const whole = Math.floor(period)
  const between = period - whole
  const size = whole + 2
  const string = new Float32Array(Math.ceil(seconds * RATE))
  let pulse = Float32Array.from(
    { length: size },
    (_, i) => (i < size / 5 ? 0.8 : -0.2) + (random() - 0.5) * 0.3,
  )
  for (let pass = 0; pass < softness; pass++) {
    const last = pulse
    pulse = last.map((x, i) => (x + last[(i + 1) % size] + last[(i + size - 1) % size]) / 3)
  }
  string.set(pulse.subarray(0, Math.min(size, string.length)))
  const loss = 0.5 * 10 ** (-3 / (hz * sustain))
  const read = at => string[at] * (1 - between) + string[at - 1] * between
  for (let i = size; i < string.length; i++) string[i] = loss * (read(i - whole) + read(i - whole - 1))
  return filter(string, 'high', 40)
}

export function nylonGuitar({ hz, seconds, velocity, random }) {
  const string = pluck({ hz, seconds: seconds + 0.3, random, softness: 3, sustain: 4 })
  filter(string, 'low', 1800 + 3600 * velocity)
  add(
    string,
    shape(filter(noise(0.03, random), 'band', 1500), t => 0.12 * fall(t, 0.005)),
  )
  return damp(string, seconds, 0.06)
}

/** A clean electric guitar: short chops or ringing chords, by how long it is held. */
export function guitar({ hz, seconds, velocity, random }) {
  const string = pluck({ hz, seconds: seconds + 0.15, random, softness: 2, sustain: 5 })
  const wood = filter(Float32Array.from(string), 'band', 1500, 0.9)
  return damp(saturate(add(filter(string, 'low', 2600 + 3000 * velocity), wood, 0.8), 1.3), seconds, 0.025)
}

/** Through a valve amplifier that is turned up too far and a speaker that keeps the worst to itself. */
function makeLoudGuitar(drive, tone) {
  return ({ hz, seconds, random }) => {
    const string = pluck({ hz, seconds: seconds + 0.2, random, softness: 2, sustain: 9 })
    saturate(filter(string, 'high', 160), drive)
    filter(filter(string, 'low', tone), 'low', 4200)
    return damp(string, seconds, 0.04)
  }
}

export const loudGuitar = makeLoudGuitar(9, 3400)
export const otherGuitar = makeLoudGuitar(6, 2900)

export function clavinet({ hz, seconds, velocity, random }) {
  const string = pluck({ hz, seconds: seconds + 0.1, random, softness: 1, sustain: 3 })
  filter(string, 'band', t => 500 + 1900 * (0.5 + velocity / 2) * Math.min(1, t / 0.07), 2.5)
  return damp(saturate(string, 2.2), seconds, 0.012)
}
