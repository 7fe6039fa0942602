// The smallest tools of sound: noise, oscillators, filters. A sound is a Float32Array at RATE.

export const RATE = 44_100

/** Mulberry32: the same seed gives the same beat, sample for sample. */
export function randomFrom(seed) {
  let state = seed | 0
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

export function render(seconds, valueAt) {
  const sound = new Float32Array(Math.ceil(seconds * RATE))
  for (let i = 0; i < sound.length; i++) sound[i] = valueAt(i / RATE)
  return sound
}

export const noise = (seconds, random) => render(seconds, () => random() * 2 - 1)

/** What is left after `t` seconds of a level that falls to 37 % in `tau`. */
export const fall = (t, tau) => Math.exp(-t / tau)

export function shape(sound, levelAt) {
  for (let i = 0; i < sound.length; i++) sound[i] *= levelAt(i / RATE)
  return sound
}

export function saturate(sound, drive) {
  for (let i = 0; i < sound.length; i++) sound[i] = Math.tanh(drive * sound[i])
  return sound
}

export function add(target, sound, gain = 1) {
  const length = Math.min(target.length, sound.length)
  for (let i = 0; i < length; i++) target[i] += sound[i] * gain
  return target
}

/**
 * Trapezoidal state-variable filter, in place. `cutoff` in Hz may be a function of time; it is then read every
 * 16 samples, which no ear notices and which saves most of the tangents.
 */
export function filter(sound, kind, cutoff, q = Math.SQRT1_2) {
  const moves = typeof cutoff === 'function'
  const damping = 1 / q
  let [a1, a2, a3, first, second] = [0, 0, 0, 0, 0]
  for (let i = 0; i < sound.length; i++) {
    if (i === 0 || (moves && i % 16 === 0)) {
      const hz = moves ? cutoff(i / RATE) : cutoff
      const g = Math.tan((Math.PI * Math.min(hz, 20_000)) / RATE)
      a1 = 1 / (1 + g * (g + damping))
      a2 = g * a1
      a3 = g * a2
    }
    const input = sound[i]
    const rest = input - second
    const band = a1 * first + a2 * rest
    const low = second + a2 * first + a3 * rest
    first = 2 * band - first
    second = 2 * low - second
    sound[i] = kind === 'low' ? low : kind === 'band' ? band * damping : input - damping * band - low
  }
  return sound
}

/** A bell of `gain` dB around `hz`, in place. */
export function bell(sound, hz, gain, q = 0.8) {
  const amount = 10 ** (gain / 40)
  const angle = (2 * Math.PI * hz) / RATE
  const alpha = Math.sin(angle) / (2 * q)
  const a0 = 1 + alpha / amount
  const [b0, b2, a2] = [(1 + alpha * amount) / a0, (1 - alpha * amount) / a0, (1 - alpha / amount) / a0]
  const b1 = (-2 * Math.cos(angle)) / a0
  let [x1, x2, y1, y2] = [0, 0, 0, 0]
  for (let i = 0; i < sound.length; i++) {
    const x = sound[i]
    const y = b0 * x + b1 * x1 + b2 * x2 - b1 * y1 - a2 * y2
    x2 = x1
    x1 = x
    y2 = y1
    y1 = y
    sound[i] = y
  }
  return sound
}

/** Band-limited saw of a phase 0–1 that grows by `step` each sample. */
export function saw(phase, step) {
  const value = 2 * phase - 1
  if (phase < step) {
    const x = phase / step
    return value - (2 * x - x * x - 1)
  }
  if (phase > 1 - step) {
    const x = (phase - 1) / step
    return value - (x * x + 2 * x + 1)
  }
  return value
}

/** A saw whose pitch is a function of time. */
export function sawTone(seconds, hzAt, startPhase = 0) {
  let phase = startPhase
  return render(seconds, t => {
    const step = hzAt(t) / RATE
    phase = (phase + step) % 1
    return saw(phase, step)
  })
}

export function sineTone(seconds, hzAt) {
  let phase = 0
  return render(seconds, t => {
    phase += (2 * Math.PI * hzAt(t)) / RATE
    return Math.sin(phase)
  })
}

/** A sum of dying sines, each `{ hz, level, tau }`: turning a vector is ten times faster than a sine. */
export function partials(seconds, list) {
  const sound = new Float32Array(Math.ceil(seconds * RATE))
  for (const { hz, level, tau } of list) {
    if (hz > 18_000) continue
    const shrink = Math.exp(-1 / (tau * RATE))
    const cos = Math.cos((2 * Math.PI * hz) / RATE) * shrink
    const sin = Math.sin((2 * Math.PI * hz) / RATE) * shrink
    let [x, y] = [level, 0]
    for (let i = 0; i < sound.length; i++) {
      sound[i] += y
      const turned = x * cos - y * sin
      y = x * sin + y * cos
      x = turned
    }
  }
  return sound
}

/** Lets a note ring for `seconds` and then dampens it, as a lifted finger does. */
export function damp(sound, seconds, tau = 0.05) {
  for (let i = Math.floor(seconds * RATE); i < sound.length; i++) sound[i] *= fall(i / RATE - seconds, tau)
  return fadeOut(sound)
}

/** The last 5 ms to silence, so that no note ends with a click. */
export function fadeOut(sound, seconds = 0.005) {
  const length = Math.min(sound.length, Math.round(seconds * RATE))
  for (let i = 0; i < length; i++) sound[sound.length - 1 - i] *= i / length
  return sound
}
