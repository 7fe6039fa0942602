// Drums and small percussion: each function is one hit. `random` makes every variant a little different.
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
    const seconds = hold + tau * 6
    const body = sineTone(seconds, t => base + dive * fall(t, 0.014) + 45 * fall(t, 0.06))
    shape(body, t => (t < hold ? 1 : fall(t - hold, tau)))
    const skin = filter(noise(0.1, random), 'band', 420)
    add(
      body,
      shape(skin, t => knock * fall(t, 0.018)),
    )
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
    const edge = filter(Float32Array.from(hiss), 'band', 3600)
    // The falling low-pass is what turns a burst of noise into a snare.
    const wires = add(
      filter(hiss, 'low', t => 1800 + bright * fall(t, 0.07)),
      edge,
    )
    shape(wires, t => fall(t, ring) + tail * fall(t, 0.2))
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
  const starts = [0, 0.0095, 0.0185]
  shape(bursts, t => {
    if (t >= 0.024) return 0.55 * fall(t - 0.024, 0.11)
    return fall(t - starts.findLast(start => start <= t), 0.0035)
  })
  return fadeOut(
    saturate(
      shape(bursts, () => 4),
      2,
    ),
    0.05,
  )
}

const METAL = [
  [1153, 1744],
  [2396, 3127],
  [3701, 4507],
]

function makeCymbal({ seconds, highPass, level }) {
  return ({ random }) => {
    const pairs = METAL.map(pair => pair.map(hz => hz * (1 + (random() - 0.5) * 0.14)))
    const square = (hz, t) => ((hz * t) % 1 < 0.5 ? 1 : -1)
    const plate = render(seconds, t => pairs.reduce((sum, [a, b]) => sum + square(a, t) * square(b, t), 0))
    const air = noise(seconds, random)
    const sizzle = filter(Float32Array.from(air), 'band', 9200)
    const sound = add(
      add(
        shape(plate, () => 0.13),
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
export const crash = makeCymbal({ seconds: 3, highPass: 3800, level: t => fall(t, 0.75) })

/** A cymbal played backwards: it pulls the ear to the bar line at its end. */
export const SWELL_SECONDS = 1.1
export const swell = makeCymbal({
  seconds: SWELL_SECONDS,
  highPass: 3000,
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
  return fadeOut(shape(seeds, t => (t < 0.018 ? (t / 0.018) ** 2 : fall(t - 0.018, 0.018))))
}

function makeHandDrum(hz, tau) {
  return ({ random }) => {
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

function makeTom(hz) {
  return ({ random }) => {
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

/** Also played as a melody. */
export function cowbell({ hz = 562 }) {
  const square = (hz, t) => ((hz * t) % 1 < 0.5 ? 1 : -1)
  const plate = render(0.4, t => square(hz, t) + square(hz * 1.504, t))
  return fadeOut(
    shape(filter(plate, 'band', 1400, 1.4), t => 0.4 * fall(t, 0.07) + 0.6 * fall(t, 0.012)),
    0.02,
  )
}
