// Keyboards and held sounds. A note is `{ hz, midi, seconds, velocity, random }`.
import {
  add,
  damp,
  fall,
  filter,
  noise,
  partials,
  render,
  saturate,
  sawTone,
  shape,
  sineTone,
} from '../signal.mjs'

export function electricPiano({ hz, midi, seconds, velocity }) {
  // Low notes ring longer: 1.5 s at midi 60, 3 s at 40 and 0.75 s at 80, as 20 semitones halve the
  // time.
  const ring = 1.5 * 2 ** ((60 - midi) / 20)
  const turn = 2 * Math.PI * hz
  // Depth of the phase modulation, and so the brightness. It depends on the square of velocity: it
  // starts at 1.88 for velocity 1 but about 0.94 for 0.5, and both sink to 0.28.
  const index = t => (0.35 + 1.25 * velocity ** 2) * fall(t, 0.4) + 0.28
  const tone = render(seconds + 0.4, t => {
    const tine = 0.22 * velocity * fall(t, 0.12) * Math.sin(turn * t + 0.9 * Math.sin(14 * turn * t))
    const bar = Math.sin(turn * t + index(t) * Math.sin(turn * t))
    const x = (bar + tine) * fall(t, ring) * Math.min(1, t / 0.0015)
    // The square bends the wave unevenly, 1 to 1.14 but -1 to -0.86, which adds even harmonics and
    // a constant offset. The 30 Hz high-pass below takes the offset out.
    return x + 0.14 * x * x
  })
  return damp(filter(tone, 'high', 30), seconds, 0.07)
}

export function piano({ hz, midi, seconds, velocity, random }) {
  const ring = 2.2 * 2 ** ((60 - midi) / 16)
  // Two strings 0.06 percent apart beat slowly, about 0.26 times a second at 440 Hz. The root
  // stretches the upper partials as stiff strings do: the 14th lies almost 4 percent above 14
  // times the note.
  const strings = [0.9997, 1.0003].flatMap(detune =>
    Array.from({ length: 14 }, (_, i) => i + 1).map(k => ({
      hz: hz * detune * k * Math.sqrt(1 + 0.0004 * k * k),
      level: (Math.sin(0.12 * Math.PI * k) / k ** 0.75) * Math.exp(-k * (0.42 - 0.3 * velocity)),
      tau: ring / (1 + 0.3 * k),
    })),
  )
  const tone = shape(partials(seconds + 0.5, strings), t => Math.min(1, t / 0.002))
  add(
    tone,
    shape(filter(noise(0.08, random), 'band', 300), t => 0.25 * fall(t, 0.015)),
  )
  return damp(tone, seconds, 0.09)
}

export function organ({ hz, seconds }) {
  const drawbars = [
    [0.5, 0.5],
    [1.5, 0.35],
    [1, 0.9],
    [2, 0.45],
    [3, 0.2],
    [4, 0.12],
  ]
  const tone = partials(
    seconds + 0.06,
    drawbars.map(([ratio, level]) => ({ hz: hz * ratio, level, tau: 60 })),
  )
  // A short third harmonic marks the attack, while the drawbars with their tau of 60 hardly fade
  // during a note.
  add(tone, partials(seconds, [{ hz: hz * 3, level: 0.4, tau: 0.09 }]))
  shape(tone, t => 0.6 * Math.min(1, t / 0.003))
  return damp(saturate(tone, 0.7), seconds, 0.012)
}

/** Three saws a few cents apart, with the level rising over `rise` seconds. */
function sawStack(hz, seconds, rise, random) {
  const tone = new Float32Array(sawTone(seconds, () => hz, random()))
  for (const cents of [-9, 8])
    add(
      tone,
      sawTone(seconds, () => hz * 2 ** (cents / 1200), random()),
    )
  return shape(tone, t => Math.min(1, t / rise))
}

function makePad({ cutoff, rise, release }) {
  return ({ hz, seconds, velocity, random }) => {
    const tone = sawStack(hz, seconds + release * 4, rise, random)
    // The cutoff follows velocity and drifts by 12 percent at 0.3 Hz. For pad at velocity 1 it
    // moves around 1875 Hz, between 1650 and 2100.
    const open = t => cutoff * (0.75 + 0.5 * velocity) * (1 + 0.12 * Math.sin(2 * Math.PI * 0.3 * t))
    return damp(filter(filter(tone, 'low', open), 'low', open), seconds, release)
  }
}

export const pad = makePad({ cutoff: 1500, rise: 0.18, release: 0.18 })
export const darkPad = makePad({ cutoff: 950, rise: 0.25, release: 0.25 })
export const strings = makePad({ cutoff: 2600, rise: 0.07, release: 0.1 })
export const shortStrings = makePad({ cutoff: 3600, rise: 0.016, release: 0.05 })

export function brass({ hz, seconds, velocity, random }) {
  // The note is scooped from 0.7 semitones below, about 423 Hz for 440. The three saws share the
  // bend, so their detuning stays the same.
  const bend = t => 2 ** ((-0.7 * fall(t, 0.02)) / 12)
  const tone = sawTone(seconds + 0.12, t => hz * bend(t), random())
  for (const cents of [-9, 8])
    add(
      tone,
      sawTone(seconds + 0.12, t => hz * bend(t) * 2 ** (cents / 1200), random()),
    )
  // The first fall opens the filter from 350 Hz, the second lets it sink back to 45 percent of the
  // sweep: 1700 Hz at velocity 1.
  const open = t => 350 + 3000 * velocity * (1 - fall(t, 0.018)) * (0.45 + 0.55 * fall(t, 0.14))
  filter(filter(tone, 'low', open), 'low', 6000)
  return damp(
    saturate(
      shape(tone, t => 0.45 * Math.min(1, t / 0.008)),
      1.6,
    ),
    seconds,
    0.025,
  )
}

/** Voices that sing "ooh": a saw through two vowels' worth of resonance. */
export function choir({ hz, seconds, random }) {
  // The vibrato grows over the first second. The factors 0.9985 here and 1.003 below put the two
  // saws about 0.15 percent under and over the note.
  const sway = t => hz * 0.9985 * (1 + 0.004 * Math.sin(2 * Math.PI * 4.8 * t) * Math.min(1, t))
  const breath = sawTone(seconds + 0.8, sway, random())
  add(
    breath,
    sawTone(seconds + 0.8, t => sway(t) * 1.003, random()),
  )
  // Each resonance has to start from the unfiltered breath, hence the copies. The last band may
  // overwrite breath, since nothing reads it afterwards.
  const vowel = filter(Float32Array.from(breath), 'band', 420, 3)
  add(vowel, filter(Float32Array.from(breath), 'band', 860, 4), 0.5)
  add(vowel, filter(breath, 'band', 2500, 5), 0.12)
  add(
    vowel,
    sineTone(vowel.length / 44_100, () => hz),
    0.2,
  )
  return damp(
    shape(vowel, t => Math.min(1, t / 0.14)),
    seconds,
    0.18,
  )
}
