// Everything of metal that hisses: six square waves that never agree, and air.
import { add, fadeOut, fall, filter, noise, partials, render, shape } from '../signal.mjs'

const METAL = [
  [1153, 1744],
  [2396, 3127],
  [3701, 4507],
]

function makeCymbal({ seconds, highPass, level, metal = 0.13 }) {
  return ({ random }) => {
    // Six draws move the frequencies by up to 7 percent either way, so 1153 Hz lands between about
    // 1072 and 1234. They come before the noise is drawn, so moving this line changes what a given
    // random sequence sounds like.
    const pairs = METAL.map(pair => pair.map(hz => hz * (1 + (random() - 0.5) * 0.14)))
    const square = (hz, t) => ((hz * t) % 1 < 0.5 ? 1 : -1)
    // Multiplying two square waves yields sums and differences of their frequencies, such as 2897
    // and 591 Hz for 1153 and 1744. The three products of 1 or -1 add up to -3, -1, 1 or 3.
    const plate = render(seconds, t => pairs.reduce((sum, [a, b]) => sum + square(a, t) * square(b, t), 0))
    const air = noise(seconds, random)
    // filter writes into the array it is given, so the sizzle needs a copy: air is mixed in below
    // without this band-pass.
    const sizzle = filter(Float32Array.from(air), 'band', 9200)
    const sound = add(
      add(
        shape(plate, () => metal),
        air,
        0.5,
      ),
      sizzle,
      0.6,
    )
    filter(filter(sound, 'high', highPass), 'high', highPass * 0.8)
    return fadeOut(shape(sound, level), 0.02)
  }
}

export const hat = makeCymbal({
  seconds: 0.2,
  highPass: 6800,
  level: t => fall(t, 0.035) + 0.5 * fall(t, 0.004),
})
export const darkHat = makeCymbal({
  seconds: 0.25,
  highPass: 5000,
  level: t => fall(t, 0.045) + 0.4 * fall(t, 0.004),
})
export const tightHat = makeCymbal({
  seconds: 0.15,
  highPass: 7600,
  level: t => fall(t, 0.022) + 0.5 * fall(t, 0.003),
})
export const openHat = makeCymbal({
  seconds: 0.6,
  highPass: 6800,
  level: t => fall(t, 0.16) * Math.min(1, t / 0.001),
})
export const crash = makeCymbal({ seconds: 3, highPass: 3800, metal: 0.04, level: t => fall(t, 0.75) })

/** A cymbal played backwards: it pulls the ear to the bar line at its end. */
export const SWELL_SECONDS = 1.1
export const swell = makeCymbal({
  seconds: SWELL_SECONDS,
  highPass: 3000,
  metal: 0.04,
  // fall is given the time left, from 1.1 s at the start down to 0, so the level rises towards the
  // end.
  level: t => fall(SWELL_SECONDS - t, 0.28),
})

export function ride({ random }) {
  const ping = partials(
    0.9,
    [3120, 4410, 5870, 7960].map((hz, i) => ({
      hz: hz * (1 + random() * 0.004),
      level: 0.3 / (i + 1),
      tau: 0.16,
    })),
  )
  const wash = filter(noise(0.9, random), 'high', 7000)
  return fadeOut(
    add(
      ping,
      shape(wash, t => 0.35 * fall(t, 0.2) + 0.4 * fall(t, 0.006)),
    ),
    0.05,
  )
}
