// Things that are struck and ring: vibraphone, thumb piano, bells, glass.
import { damp, fall, partials, render, shape } from '../signal.mjs'

export function vibes({ hz, seconds, velocity }) {
  // Velocity scales the two upper partials but not the fundamental, so a harder stroke is mainly
  // brighter.
  const bar = partials(seconds + 0.8, [
    { hz, level: 1, tau: 1.1 },
    { hz: hz * 3.98, level: 0.28 * velocity, tau: 0.28 },
    { hz: hz * 9.9, level: 0.1 * velocity, tau: 0.05 },
  ])
  // The tremolo swings between 0.78 and 1 and starts at its peak, so it does not weaken the
  // stroke.
  shape(bar, t => Math.min(1, t / 0.001) * (0.89 + 0.11 * Math.cos(2 * Math.PI * 5.2 * t)))
  return damp(bar, seconds, 0.2)
}

export function thumbPiano({ hz, seconds }) {
  // However short the note, the tongue sounds for at least 0.5 s: a 0.1 s note still gets a 0.9 s
  // buffer.
  const tongue = partials(Math.max(seconds, 0.5) + 0.4, [
    { hz, level: 1, tau: 0.32 },
    { hz: hz * 2.01, level: 0.3, tau: 0.2 },
    { hz: hz * 5.4, level: 0.22, tau: 0.035 },
    { hz: hz * 8.9, level: 0.12, tau: 0.015 },
  ])
  return damp(
    shape(tongue, t => Math.min(1, t / 0.001)),
    Math.max(seconds, 0.5),
    0.1,
  )
}

function makeBell({ ratio, index, tau }) {
  return ({ hz, seconds, velocity }) => {
    const turn = 2 * Math.PI * hz
    const tone = render(seconds + 0.9, t => {
      const depth = index * (0.5 + 0.7 * velocity) * fall(t, 0.18)
      // The modulator's ratio places the overtones: 2 gives odd multiples of the note such as 3
      // and 5, while 3.5 gives 2.5 and 4.5.
      return Math.sin(turn * t + depth * Math.sin(ratio * turn * t)) * fall(t, tau) * Math.min(1, t / 0.001)
    })
    return damp(tone, seconds + 0.4, 0.12)
  }
}

export const bellTone = makeBell({ ratio: 2, index: 1.3, tau: 0.6 })
/** Colder: the overtones do not fit the note. */
export const glass = makeBell({ ratio: 3.5, index: 0.9, tau: 0.5 })
