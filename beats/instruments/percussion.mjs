// Small percussion, one hit each.
import { add, fadeOut, fall, filter, noise, partials, render, shape } from '../signal.mjs'

export function rim({ random }) {
  const wood = partials(0.12, [
    { hz: 1720, level: 1, tau: 0.008 },
    { hz: 820, level: 0.8, tau: 0.014 },
    { hz: 430, level: 0.5, tau: 0.012 },
  ])
  return fadeOut(
    add(
      wood,
      shape(noise(0.01, random), t => 0.3 * fall(t, 0.001)),
    ),
  )
}

export function shaker({ random }) {
  const seeds = filter(noise(0.12, random), 'band', 6800, 1)
  // The grains swell with the square of time, 0.25 at 9 ms and 1 at 18 ms, where the decay takes
  // over from the same level.
  return fadeOut(shape(seeds, t => (t < 0.018 ? (t / 0.018) ** 2 : fall(t - 0.018, 0.018))))
}

function makeHandDrum(hz, tau) {
  return ({ random }) => {
    // The modes get levels of 1, 0.38 and 0.24 and share one tau. The length follows from it: 0.54
    // s for conga.
    const skin = partials(
      tau * 6,
      [1, 1.51, 2.4].map((ratio, i) => ({ hz: hz * ratio, level: 1 / (i * 1.6 + 1), tau })),
    )
    const slap = filter(noise(0.03, random), 'band', 1800)
    return fadeOut(
      add(
        skin,
        shape(slap, t => 0.9 * fall(t, 0.005)),
      ),
      0.02,
    )
  }
}

export const conga = makeHandDrum(240, 0.09)
export const lowConga = makeHandDrum(178, 0.11)

/** Also played as a melody. */
export function cowbell({ hz = 562 }) {
  const square = (hz, t) => ((hz * t) % 1 < 0.5 ? 1 : -1)
  // The second square lies at 845 Hz for the default pitch. Both move with hz when a melody is
  // played, while the band-pass below stays at 1400 Hz.
  const plate = render(0.4, t => square(hz, t) + square(hz * 1.504, t))
  return fadeOut(
    shape(filter(plate, 'band', 1400, 1.4), t => 0.4 * fall(t, 0.07) + 0.6 * fall(t, 0.012)),
    0.02,
  )
}
