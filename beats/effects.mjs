// Studio effects. Those on a pair of channels change them in place; sends return a new pair.
import { fall, filter, RATE } from './signal.mjs'

const toGain = dB => 10 ** (dB / 20)

/** The sampler of the old days: 12 bits, and a clock of 26 kHz that repeats samples instead of smoothing them. */
export function oldSampler(channel) {
  const ratio = 26_040 / RATE
  let [clock, held] = [1, 0]
  for (let i = 0; i < channel.length; i++) {
    clock += ratio
    if (clock >= 1) {
      clock -= 1
      held = Math.round(channel[i] * 2048) / 2048
    }
    channel[i] = held
  }
}

/** Reads a channel `delayAt(seconds)` seconds late. */
function readLate(channel, delayAt) {
  const out = new Float32Array(channel.length)
  for (let i = 0; i < channel.length; i++) {
    const at = i - delayAt(i / RATE) * RATE
    const whole = Math.floor(at)
    if (whole >= 0) out[i] = channel[whole] + ((channel[whole + 1] ?? 0) - channel[whole]) * (at - whole)
  }
  return out
}

const wave = (hz, t) => Math.sin(2 * Math.PI * hz * t)

/** Tape that does not run quite evenly. */
export const wobble = channel =>
  readLate(
    channel,
    t => 0.0012 + 0.0004 * wave(0.55, t) + 0.0004 * wave(0.23, t + 1) + 0.000035 * wave(6.3, t),
  )

/** Makes a pair wider with a late copy that cancels when both are played through one speaker. */
export function widen([left, right], amount) {
  const middle = left.map((x, i) => x + right[i])
  const late = filter(
    readLate(middle, t => 0.0113 + 0.0016 * wave(0.6, t)),
    'high',
    350,
  )
  for (let i = 0; i < left.length; i++) {
    left[i] += amount * late[i]
    right[i] -= amount * late[i]
  }
}

/** `threshold` in dB of the level, which is the louder side's. Returns the most and the mean it took, in dB. */
export function compress([left, right], { threshold, ratio, attack, release, ignoreBelow }) {
  const heard = ignoreBelow
    ? [left, right].map(channel => filter(channel.slice(), 'high', ignoreBelow))
    : [left, right]
  const [up, down] = [1 - fall(1 / RATE, attack), 1 - fall(1 / RATE, release)]
  const limit = toGain(threshold)
  let [level, gain, most, sum] = [0, 1, 1, 0]
  for (let i = 0; i < left.length; i++) {
    const now = Math.max(Math.abs(heard[0][i]), Math.abs(heard[1][i]))
    level += (now - level) * (now > level ? up : down)
    if (i % 16 === 0) gain = level > limit ? (level / limit) ** (1 / ratio - 1) : 1
    left[i] *= gain
    right[i] *= gain
    most = Math.min(most, gain)
    sum += Math.log10(gain)
  }
  return { most: 20 * Math.log10(most), mean: (20 * sum) / left.length }
}

/** Makes room for each kick: `depth` 0–1 down in 3 ms and slowly back. */
export function duck(channels, kicks, depth) {
  const gains = new Float32Array(channels[0].length).fill(1)
  const length = Math.round(0.4 * RATE)
  for (const { at, strength } of kicks) {
    const start = Math.round(at * RATE)
    for (let i = 0; i < length && start + i < gains.length; i++) {
      const t = i / RATE
      const now = 1 - depth * strength * (t < 0.003 ? t / 0.003 : fall(t - 0.003, 0.07))
      gains[start + i] = Math.min(gains[start + i], now)
    }
  }
  for (const channel of channels) for (let i = 0; i < channel.length; i++) channel[i] *= gains[i]
}

function allPass(sound, delay, amount) {
  const line = new Float32Array(delay)
  for (let i = 0; i < sound.length; i++) {
    const old = line[i % delay]
    const fresh = sound[i] + amount * old
    line[i % delay] = fresh
    sound[i] = old - amount * fresh
  }
}

const SMEAR = [
  [113, 0.7],
  [162, 0.7],
  [241, 0.65],
  [399, 0.6],
]
const WALLS = [1103, 1171, 1237, 1303, 1381, 1453, 1543, 1627]

/** A room: the sound is smeared first, so that no single echo stands out, then runs between eight walls. */
export function reverb(send, seconds) {
  const input = new Float32Array(send.length)
  input.set(send.subarray(0, -220), 220)
  for (const [delay, amount] of SMEAR) allPass(input, delay, amount)
  const lines = WALLS.map(length => new Float32Array(length))
  const losses = WALLS.map(length => 10 ** ((-3 * length) / RATE / seconds))
  const soft = 1 - Math.exp((-2 * Math.PI * 4200) / RATE)
  const damped = new Float64Array(8)
  const [left, right] = [new Float32Array(send.length), new Float32Array(send.length)]
  const spots = new Int32Array(8)
  for (let i = 0; i < send.length; i++) {
    let sum = 0
    for (let k = 0; k < 8; k++) {
      damped[k] += soft * (lines[k][spots[k]] * losses[k] - damped[k])
      sum += damped[k]
    }
    // Every wall sends to every other: the sum, shared out, keeps the energy.
    for (let k = 0; k < 8; k++) {
      lines[k][spots[k]] = damped[k] - sum / 4 + input[i]
      spots[k] = (spots[k] + 1) % WALLS[k]
    }
    left[i] = damped[0] - damped[2] + damped[4] - damped[6]
    right[i] = damped[1] - damped[3] + damped[5] - damped[7]
  }
  return [filter(left, 'high', 300), filter(right, 'high', 300)]
}

/** Echoes that go left, right, left, each duller than the last. */
export function echo(send, seconds, feedback = 0.35) {
  const delay = Math.round(seconds * RATE)
  const input = filter(filter(send.slice(), 'high', 350), 'low', 3000)
  const [left, right] = [new Float32Array(send.length), new Float32Array(send.length)]
  for (let i = delay; i < send.length; i++) {
    left[i] = input[i - delay] + feedback * right[i - delay]
    right[i] = feedback * left[i - delay]
  }
  return [left, right]
}

const KNEE = 0.45

/** Rounds off what is left of the peaks, like a desk driven a little hot. */
export function softClip(channel) {
  for (let i = 0; i < channel.length; i++) {
    const over = Math.abs(channel[i]) - KNEE
    if (over > 0) channel[i] = Math.sign(channel[i]) * (KNEE + 0.4 * Math.tanh(over / 0.4))
  }
}

/** Looks 3 ms ahead: the lowest wanted gain of that time, averaged over as long, is there before the peak is. */
export function limit([left, right], ceiling) {
  const ahead = Math.round(0.003 * RATE)
  const top = toGain(ceiling)
  const length = left.length
  const wanted = new Float32Array(length + ahead).fill(1)
  for (let i = 0; i < length; i++)
    wanted[i] = Math.min(1, top / Math.max(Math.abs(left[i]), Math.abs(right[i])))
  const recover = 1 - fall(1 / RATE, 0.08)
  const window = new Float64Array(ahead).fill(1)
  const lowest = []
  let [first, held, sum] = [0, 1, ahead]
  for (let i = -ahead; i < length; i++) {
    const newest = i + ahead
    while (lowest.length > first && wanted[lowest.at(-1)] >= wanted[newest]) lowest.pop()
    lowest.push(newest)
    if (lowest[first] < i) first++
    held = Math.min(wanted[lowest[first]], held + (1 - held) * recover)
    const slot = newest % ahead
    sum += held - window[slot]
    window[slot] = held
    if (i >= 0) {
      const gain = Math.min(1, sum / ahead)
      left[i] *= gain
      right[i] *= gain
    }
  }
}
