// Bass instruments. A note is `{ hz, midi, seconds, velocity, random }`; `fromHz` is set where it slides in.
import { add, damp, fall, filter, noise, partials, saturate, sawTone, shape, sineTone } from '../signal.mjs'

export function uprightBass({ hz, seconds, velocity, random }) {
  // Partial k is scaled by sin(0.17πk), which all but silences the sixth, and by an exponential
  // that velocity flattens from exp(-0.3k) at 0 to exp(-0.14k) at 1, so harder notes are brighter.
  const overtones = Array.from({ length: 12 }, (_, i) => i + 1).map(k => ({
    hz: hz * k,
    level: (Math.sin(0.17 * Math.PI * k) / k ** 1.05) * Math.exp(-k * (0.3 - 0.16 * velocity)),
    tau: 1 / (1 + 0.42 * (k - 1)),
  }))
  // The buffer runs 0.25 s past the note, while damp is given the note's own end. The 4 ms ramp
  // keeps the start from clicking.
  const string = shape(partials(seconds + 0.25, overtones), t => 2.2 * Math.min(1, t / 0.004))
  const finger = filter(noise(0.05, random), 'band', 900)
  add(
    string,
    shape(finger, t => 0.55 * fall(t, 0.007)),
  )
  return damp(saturate(string, 1.7), seconds, 0.035)
}

/** `drive` is what small speakers can play of it: they cannot reach the note itself. */
function makeSub({ drive, tau }) {
  return ({ hz, seconds, fromHz }) => {
    // With no note to slide from, the pitch drops in from a fifth above: 82.4 Hz for a 55 Hz note.
    const start = fromHz ?? hz * 2 ** (7 / 12)
    const glide = fromHz ? 0.045 : 0.018
    // The slide is even in semitones: between 82.4 and 55 Hz, an exponent of 0.5 gives 67.3 Hz,
    // their geometric mean.
    const pitch = t => hz * (start / hz) ** fall(t, glide)
    const tone = add(
      sineTone(seconds + 0.3, pitch),
      sineTone(seconds + 0.3, t => 2 * pitch(t)),
      0.12,
    )
    shape(tone, t => fall(t, tau) * Math.min(1, t / 0.002))
    return damp(saturate(tone, drive), seconds, 0.03)
  }
}

export const softSub = makeSub({ drive: 1.7, tau: 0.6 })
export const machineSub = makeSub({ drive: 2.6, tau: 0.9 })
export const hardSub = makeSub({ drive: 3.6, tau: 0.6 })

function makeSynthBass({ sweep, q, tau }) {
  return ({ hz, seconds, velocity }) => {
    const length = seconds + 0.15
    // 1.00173 is 3 cents, so the two saws lie 6 cents apart and beat slowly, about 0.19 times a
    // second at 55 Hz.
    const tone = sawTone(length, () => hz * 1.00173)
    add(
      tone,
      sawTone(length, () => hz / 1.00173, 0.3),
    )
    filter(tone, 'low', t => 180 + sweep * velocity * fall(t, tau), q)
    // The sine joins after the low-pass, so the sweep does not touch the fundamental it adds.
    add(
      tone,
      sineTone(length, () => hz),
      0.65,
    )
    return damp(
      saturate(
        shape(tone, t => 0.7 * Math.min(1, t / 0.002) * fall(t, 1.2)),
        1.5,
      ),
      seconds,
      0.02,
    )
  }
}

export const synthBass = makeSynthBass({ sweep: 1500, q: 1.6, tau: 0.11 })
export const funkBass = makeSynthBass({ sweep: 4100, q: 2.6, tau: 0.06 })

/** An electric bass played with a pick, for the band. */
export function pickBass({ hz, seconds, velocity, random }) {
  // Built like the partials of uprightBass, but here sin(0.11πk) nearly silences numbers 9 and 18.
  const overtones = Array.from({ length: 18 }, (_, i) => i + 1).map(k => ({
    hz: hz * k,
    level: (Math.sin(0.11 * Math.PI * k) / k ** 0.8) * Math.exp(-k * (0.2 - 0.12 * velocity)),
    tau: 1.4 / (1 + 0.3 * (k - 1)),
  }))
  const string = shape(partials(seconds + 0.2, overtones), t => 1.6 * Math.min(1, t / 0.002))
  add(
    string,
    shape(filter(noise(0.02, random), 'band', 2600), t => 0.5 * fall(t, 0.003)),
  )
  return damp(saturate(string, 2.2), seconds, 0.03)
}
