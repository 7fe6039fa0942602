// Loudness as people hear it (ITU-R BS.1770), in LUFS.
import { RATE } from './signal.mjs'

function biquad(sound, [b0, b1, b2, a1, a2]) {
  const out = new Float32Array(sound.length)
  let [x1, x2, y1, y2] = [0, 0, 0, 0]
  for (let i = 0; i < sound.length; i++) {
    const x = sound[i]
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2
    x2 = x1
    x1 = x
    y2 = y1
    y1 = y
    out[i] = y
  }
  return out
}

/** The standard gives its two filters for 48 kHz only; these are the same curves at our rate. */
function earFilters() {
  const tilt = Math.tan((Math.PI * 1681.974) / RATE)
  const [q, high] = [0.70718, 10 ** (3.99984 / 20)]
  const band = high ** 0.49967
  const a0 = 1 + tilt / q + tilt * tilt
  const head = [
    (high + (band * tilt) / q + tilt * tilt) / a0,
    (2 * (tilt * tilt - high)) / a0,
    (high - (band * tilt) / q + tilt * tilt) / a0,
    (2 * (tilt * tilt - 1)) / a0,
    (1 - tilt / q + tilt * tilt) / a0,
  ]
  const low = Math.tan((Math.PI * 38.13547) / RATE)
  const c0 = 1 + low / 0.50033 + low * low
  return [head, [1, -2, 1, (2 * (low * low - 1)) / c0, (1 - low / 0.50033 + low * low) / c0]]
}

const mean = list => list.reduce((sum, x) => sum + x, 0) / list.length
const toLufs = power => -0.691 + 10 * Math.log10(power + 1e-12)

/** Blocks of 400 ms, every 100 ms; silence and what lies far below the rest do not count. */
export function loudness(channels, from = 0) {
  const [head, low] = earFilters()
  const hop = Math.round(RATE / 10)
  const hops = []
  for (const channel of channels) {
    const heard = biquad(biquad(channel.subarray(from), head), low)
    for (let block = 0; (block + 1) * hop <= heard.length; block++) {
      let power = 0
      for (let i = block * hop; i < (block + 1) * hop; i++) power += heard[i] * heard[i]
      hops[block] = (hops[block] ?? 0) + power / hop
    }
  }
  const blocks = hops.slice(3).map((_, i) => mean(hops.slice(i, i + 4)))
  const audible = blocks.filter(power => toLufs(power) > -70)
  if (!audible.length) return -Infinity
  const gate = toLufs(mean(audible)) - 10
  return toLufs(mean(audible.filter(power => toLufs(power) > gate)))
}
