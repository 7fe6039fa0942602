// Single-voice leads. They slide from the last note of their phrase, `fromHz`, as breath and lips do.
import { add, damp, fall, filter, noise, render, saturate, sawTone, shape, sineTone } from '../signal.mjs'

/**
 * Without fromHz the ratio is 1 and the pitch stays at hz, whatever the fall.
 */
const slide = (hz, fromHz, tau) => t => hz * ((fromHz ?? hz) / hz) ** fall(t, tau)

/**
 * Returns a factor around 1 to multiply a pitch by. It stays at exactly 1 until from, then deepens
 * over 0.25 s, so notes shorter than 0.2 s stay straight by default.
 */
const vibrato =
  (hz, depth, from = 0.2) =>
  t =>
    1 + depth * Math.min(1, Math.max(0, (t - from) / 0.25)) * Math.sin(2 * Math.PI * hz * t)

export function flute({ hz, seconds, velocity, random, fromHz }) {
  const length = seconds + 0.2
  const [glide, sway] = [slide(hz, fromHz, 0.022), vibrato(5.1, 0.006)]
  const pitch = t => glide(t) * sway(t)
  const tone = sineTone(length, pitch)
  add(
    tone,
    sineTone(length, t => 2 * pitch(t)),
    0.24,
  )
  add(
    tone,
    sineTone(length, t => 3 * pitch(t)),
    0.09,
  )
  // The breath is centred an octave above the note, capped at 4000 Hz for notes over 2000 Hz.
  const breath = filter(noise(length, random), 'band', Math.min(hz * 2, 4000), 1.2)
  add(
    tone,
    shape(breath, t => 0.16 + 0.5 * fall(t, 0.03)),
  )
  // Soft notes speak more slowly: the attack lasts 60 ms at velocity 0 and 30 ms at 1.
  const swell = 0.03 + 0.03 * (1 - velocity)
  return damp(
    shape(tone, t => Math.min(1, t / swell) * (0.85 + 0.15 * fall(t, 0.3))),
    seconds,
    0.045,
  )
}

export function whistleLead({ hz, seconds, fromHz }) {
  const length = seconds + 0.25
  const [glide, sway] = [slide(hz, fromHz, 0.05), vibrato(5.6, 0.009)]
  const pitch = t => glide(t) * sway(t)
  const tone = shape(sineTone(length, pitch), () => 0.7)
  add(tone, filter(sawTone(length, pitch), 'low', 1800), 0.35)
  return damp(
    shape(tone, t => Math.min(1, t / 0.012)),
    seconds,
    0.05,
  )
}

export function quack({ hz, seconds, random }) {
  const length = seconds + 0.06
  const tone = sawTone(length, () => hz * 1.004, random())
  add(
    tone,
    sawTone(length, () => hz / 1.004, random()),
  )
  // The resonance opens from 450 to 1700 Hz at mid-note and closes again. The min holds it shut in
  // the tail; past π the sine would turn negative, and its power of 1.4 would be NaN.
  const beak = t => 450 + 1250 * Math.sin(Math.PI * Math.min(1, t / seconds)) ** 1.4
  return damp(saturate(filter(tone, 'band', beak, 4.5), 1.4), seconds, 0.015)
}

/** Up and away: from the note to an octave above it. */
export function slideWhistle({ hz, seconds, random }) {
  // The exponent reaches 1, the octave, at the end of the note and stays there in the tail. The
  // climb starts slowly: halfway through, the pitch is up by a factor of about 1.24.
  const climb = t => hz * 2 ** (Math.min(1, t / seconds) ** 1.7)
  const tone = sineTone(seconds + 0.08, t => climb(t) * (1 + 0.008 * Math.sin(2 * Math.PI * 7 * t)))
  add(tone, filter(noise(seconds + 0.08, random), 'band', hz * 1.5, 1.5), 0.08)
  return damp(
    shape(tone, t => Math.min(1, t / 0.02)),
    seconds,
    0.02,
  )
}

/** A throat of buzz under the needle: forth, back, forth, back, each push eased in and out. */
const STROKES = [
  [0, 1, 0.09],
  [1, 0.2, 0.08],
  [0.2, 1, 0.07],
  [1, 0, 0.11],
]

export function scratch({ random }) {
  const groove = sawTone(0.45, () => 165)
  const vowel = filter(Float32Array.from(groove), 'band', 690, 3)
  add(vowel, filter(Float32Array.from(groove), 'band', 1180, 4), 0.9)
  add(vowel, filter(groove, 'band', 2600, 4), 0.7)
  add(vowel, filter(noise(0.45, random), 'high', 2000), 0.08)
  const total = STROKES.reduce((sum, [, , seconds]) => sum + seconds, 0)
  // Finds the stroke that t falls in by adding up durations: t = 0.1 is 0.01 s into the second,
  // which pulls back from 1 to 0.2. Each stroke must start where the one before ended, or the
  // needle jumps.
  const sound = render(total, t => {
    let start = 0
    for (const [from, to, seconds] of STROKES) {
      if (t < start + seconds) {
        const eased = (1 - Math.cos((Math.PI * (t - start)) / seconds)) / 2
        const loud = Math.sin((Math.PI * (t - start)) / seconds) ** 0.5
        // Position in samples, read between two neighbours below. The length minus 2 keeps whole +
        // 1 inside the array when the needle stands at 1.
        const at = (from + (to - from) * eased) * (vowel.length - 2)
        const whole = Math.floor(at)
        return loud * (vowel[whole] + (vowel[whole + 1] - vowel[whole]) * (at - whole))
      }
      start += seconds
    }
    return 0
  })
  return damp(saturate(sound, 1.5), total)
}
