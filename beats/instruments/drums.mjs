// Kicks, snares, claps and toms: each function is one hit. `random` makes every variant a little different.
import { add, fadeOut, fall, filter, noise, partials, render, saturate, shape, sineTone } from '../signal.mjs'

function makeKick({
  base = 50,
  dive = 170,
  hold = 0.03,
  tau = 0.11,
  knock = 0.35,
  drive = 2.4,
  click = 0.5,
}) {
  return ({ random }) => {
    // The length follows the hold and the decay: 0.03 + 0.66 = 0.69 s with the defaults, 1.25 s
    // for machineKick.
    const seconds = hold + tau * 6
    // Two falls of different speed are stacked on the base. With the defaults the pitch dives from
    // 50 + 170 + 45 = 265 Hz towards 50 Hz.
    const body = sineTone(seconds, t => base + dive * fall(t, 0.014) + 45 * fall(t, 0.06))
    // The decay counts from the end of the hold, so the level leaves 1 without a jump.
    shape(body, t => (t < hold ? 1 : fall(t - hold, tau)))
    const skin = filter(noise(0.1, random), 'band', 420)
    add(
      body,
      shape(skin, t => knock * fall(t, 0.018)),
    )
    // The body is saturated before the beater joins, so a higher drive does not distort the click.
    saturate(body, drive)
    const beater = shape(filter(noise(0.012, random), 'high', 2500), t => fall(t, 0.0012))
    add(
      beater,
      render(0.012, t => Math.sin(2 * Math.PI * 1900 * t) * fall(t, 0.0016)),
    )
    return fadeOut(add(body, beater, click), 0.05)
  }
}

export const kick = makeKick({})
export const hardKick = makeKick({ base: 47, dive: 210, knock: 0.6, drive: 3.4, click: 0.65 })
export const roundKick = makeKick({ base: 52, dive: 130, hold: 0.035, knock: 0.5, drive: 2, click: 0.36 })
export const machineKick = makeKick({ base: 45, dive: 120, hold: 0.05, tau: 0.2, drive: 1.8, click: 0.7 })

function makeSnare({ crack = 0.7, body = 0.8, ring = 0.1, tail = 0.04, tune = 1, bright = 8200 }) {
  return ({ random }) => {
    // The pitch factor drops in a straight line from 1.5 to 1 within 8 ms, passing 1.25 at 4 ms.
    // Both shell tones use it, so the interval between them holds while they bend.
    const bend = t => (t < 0.008 ? 1.5 - t * 62.5 : 1)
    const shell = shape(
      sineTone(0.5, t => 188 * tune * bend(t)),
      t => body * fall(t, 0.075),
    )
    add(
      shell,
      shape(
        sineTone(0.5, t => 331 * tune * bend(t)),
        t => body * 0.5 * fall(t, 0.045),
      ),
    )
    const hiss = filter(noise(0.7, random), 'high', 900)
    // This copy has to be taken before the low-pass below, which overwrites hiss; otherwise the
    // edge would be cut from the darkened noise.
    const edge = filter(Float32Array.from(hiss), 'band', 3600)
    // The falling low-pass is what turns a burst of noise into a snare.
    const wires = add(
      filter(hiss, 'low', t => 1800 + bright * fall(t, 0.07)),
      edge,
    )
    // Two decays are summed: ring sets the short main burst, tail the share of a slower 0.2 s one.
    // A tail of 0, as in ghostSnare, leaves the burst alone.
    shape(wires, t => fall(t, ring) + tail * fall(t, 0.2))
    // The shell joins after the envelope of the wires because it already carries its own.
    add(wires, shell)
    add(
      wires,
      shape(filter(noise(0.05, random), 'band', 2300), t => crack * 2 * fall(t, 0.006)),
    )
    return fadeOut(saturate(wires, 1.8), 0.05)
  }
}

export const snare = makeSnare({})
export const softSnare = makeSnare({ crack: 0.45, body: 1, ring: 0.07, tail: 0.02, tune: 0.93, bright: 5200 })
export const brushedSnare = makeSnare({
  crack: 0.2,
  body: 0.8,
  ring: 0.11,
  tail: 0.03,
  tune: 0.86,
  bright: 4200,
})
export const woodSnare = makeSnare({
  crack: 0.9,
  body: 0.7,
  ring: 0.055,
  tail: 0.03,
  tune: 1.28,
  bright: 6500,
})
export const hardSnare = makeSnare({ crack: 1.1, body: 1, ring: 0.085, tail: 0.07, tune: 1.06 })
export const marchSnare = makeSnare({ crack: 1, body: 0.8, ring: 0.11, tail: 0.1, tune: 1.16 })
export const tightSnare = makeSnare({ crack: 1.2, body: 0.9, ring: 0.045, tail: 0.05, tune: 1.5 })
export const garageSnare = makeSnare({ crack: 0.9, body: 1, ring: 0.1, tail: 0.14, tune: 0.97, bright: 6800 })
export const ghostSnare = makeSnare({ crack: 0.2, body: 0.5, ring: 0.05, tail: 0 })

/** Two sines and a gate of plain noise: nobody ever took it for a drum, and everybody loved it. */
export function machineSnare({ random }) {
  const shell = partials(0.4, [
    { hz: 178, level: 0.9, tau: 0.06 },
    { hz: 331, level: 0.6, tau: 0.035 },
  ])
  const wires = filter(filter(noise(0.4, random), 'high', 1700), 'low', 9000)
  return fadeOut(
    saturate(
      add(
        shell,
        shape(wires, t => 0.8 * fall(t, 0.075)),
      ),
      1.5,
    ),
    0.03,
  )
}

export function clap({ random }) {
  const bursts = filter(filter(noise(0.6, random), 'band', 1250, 1.1), 'high', 700)
  // Burst starts in seconds. They must stay in ascending order and begin with 0, so that findLast
  // has a match from the first sample on.
  const starts = [0, 0.0095, 0.0185]
  // One stretch of noise is gated into three bursts and a longer tail. At t = 0.012 the latest
  // start is 0.0095, so the envelope is 2.5 ms into the second burst; from 0.024 the tail takes
  // over.
  shape(bursts, t => {
    if (t >= 0.024) return 0.55 * fall(t - 0.024, 0.11)
    return fall(t - starts.findLast(start => start <= t), 0.0035)
  })
  // The gain of 4 comes before the saturation, so it drives the bursts harder into it rather than
  // simply making them louder.
  return fadeOut(
    saturate(
      shape(bursts, () => 4),
      2,
    ),
    0.05,
  )
}

function makeTom(hz) {
  return ({ random }) => {
    // The pitch starts 45 percent high and settles on hz: from about 215 down to 148 Hz for
    // highTom.
    const skin = shape(
      sineTone(0.9, t => hz * (1 + 0.45 * fall(t, 0.03))),
      t => fall(t, 0.17),
    )
    const stick = filter(noise(0.06, random), 'band', 900)
    return fadeOut(
      saturate(
        add(
          skin,
          shape(stick, t => 0.7 * fall(t, 0.012)),
        ),
        1.8,
      ),
      0.05,
    )
  }
}

export const highTom = makeTom(148)
export const lowTom = makeTom(92)
