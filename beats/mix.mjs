// From stems to the finished stereo track. Stems are balanced by how loud they are heard, not by fader.
import { compress, duck, echo, limit, oldSampler, reverb, softClip, widen, wobble } from './effects.mjs'
import { loudness } from './loudness.mjs'
import { bell, filter, RATE, saturate } from './signal.mjs'

/** Loudness against the drums in LU, and how much of each effect; a beat's own `mix` overrides it. */
const DEFAULTS = {
  bass: -4,
  keys: -5,
  lead: -8,
  presence: 3,
  oldSampler: false,
  wobble: true,
  hardDrums: false,
  width: 0.28,
  room: { seconds: 0.9, keys: 0.12, lead: 0.22, level: 0.5 },
  echo: { lead: 0.3, keys: 0, steps: 3 },
  intro: { from: 900, to: 2900 },
}

const TARGET = -14
/** Encoding adds up to 2.5 dB to the peaks. */
const CEILING = -4.5
const INTRO_UNDER = 6.5

const scale = (channels, dB) => {
  const gain = 10 ** (dB / 20)
  for (const channel of channels) for (let i = 0; i < channel.length; i++) channel[i] *= gain
}

/**
 * Adds into the first pair in place. A source with a single channel goes to both sides.
 */
function sumInto([left, right], [fromLeft, fromRight = fromLeft], gain = 1) {
  for (let i = 0; i < left.length; i++) {
    left[i] += fromLeft[i] * gain
    right[i] += fromRight[i] * gain
  }
}

/** Music before the drop comes from under a blanket that is slowly lifted. */
function muffle(channels, drop, { from, to }) {
  for (const channel of channels) {
    // A subarray is a view, so filtering it changes the channel itself up to the drop.
    const intro = channel.subarray(0, drop)
    const seconds = drop / RATE
    // The cutoff rises in equal ratios but late, through the squared time: from 900 to 2900 Hz it
    // has only reached about 1206 Hz halfway.
    const open = t => from * (to / from) ** ((t / seconds) ** 2)
    filter(filter(intro, 'low', open), 'low', open)
  }
}

/** Sets the introduction so far under the rest that the drop lifts, and no further. */
function holdBack(master, drop) {
  // Gain in dB that leaves the introduction 6.5 LU under the rest. With the rest at -14, an
  // introduction at -18 is lowered by 2.5 dB and one at -25 is raised by 4.5.
  const quiet = loudness(master, drop) - INTRO_UNDER - loudness(master.map(c => c.subarray(0, drop)))
  const length = Math.round(0.03 * RATE)
  for (const channel of master) {
    for (let i = 0; i < drop; i++) {
      // Holds the full change until 30 ms before the drop, then lets it run out to 0 dB, so there
      // is no step at the drop itself.
      const left = Math.min(1, (drop - i) / length)
      channel[i] *= 10 ** ((quiet * left) / 20)
    }
  }
}

function rms(channels, from) {
  let power = 0
  for (const channel of channels) for (let i = from; i < channel.length; i++) power += channel[i] ** 2
  return Math.sqrt(power / channels.length / (channels[0].length - from))
}

function treatKeys(keys, drop, settings) {
  // Sets the keys to an RMS of -15 dB, measured after the drop, so that the saturation below meets
  // a similar level in every song.
  scale(keys, -15 - 20 * Math.log10(rms(keys, drop)))
  for (const [side, channel] of keys.entries()) {
    if (settings.oldSampler) oldSampler(channel)
    filter(filter(channel, 'low', 7500), 'high', 150)
    bell(bell(bell(channel, 1300, settings.presence), 3200, -2.5), 320, -2)
    saturate(channel, 1.6)
    // The result replaces the channel in the stem's own array, so muffle and the later steps of
    // mix work on the wobbled sound.
    if (settings.wobble) keys[side] = wobble(channel)
  }
  muffle(keys, drop, settings.intro)
}

export function mix(song) {
  // The merge is shallow: a beat that gives its own room, echo or intro replaces the whole object
  // and must supply every field of it.
  const settings = { ...DEFAULTS, ...song.score.mix }
  const drop = Math.round((song.record.dropMs / 1000) * RATE)
  const { drums, bass, keys, lead, air } = song.stems
  treatKeys(keys, drop, settings)
  for (const channel of lead) filter(channel, 'high', 180)
  for (const channel of drums) saturate(channel, settings.hardDrums ? 1.5 : 1.15)
  const before = loudness(drums, drop)
  scale(drums, -16 - before)
  compress(drums, { threshold: -11, ratio: 3, attack: 0.012, release: 0.09 })
  // The drums are measured again because compression has moved them. The other stems are set from
  // here: with the anchor at -16, a bass setting of -4 puts the bass at -20.
  const anchor = loudness(drums, drop)
  for (const name of ['bass', 'keys', 'lead']) {
    const stem = song.stems[name]
    const level = loudness(stem, drop)
    // A silent stem measures -Infinity and would ask for an infinite gain, so it is left alone.
    if (level > -70) scale(stem, anchor + settings[name] - level)
  }
  const roomSend = new Float32Array(song.length)
  const echoSend = new Float32Array(song.length)
  // The room signal gets the same gain the drums got before compression, which keeps its balance
  // to them.
  const roomGain = 10 ** ((-16 - before) / 20)
  // The sends are taken before ducking and widening, so the kicks do not pump the reverb and echo.
  for (let i = 0; i < song.length; i++) {
    const [keysNow, leadNow] = [keys[0][i] + keys[1][i], lead[0][i] + lead[1][i]]
    roomSend[i] = song.room[i] * roomGain + keysNow * settings.room.keys + leadNow * settings.room.lead
    echoSend[i] = leadNow * settings.echo.lead + keysNow * settings.echo.keys
  }
  const kicks = song.kicks
  duck(keys, kicks, 0.3)
  duck(bass, kicks, settings.hardDrums ? 0.5 : 0.35)
  widen(keys, settings.width)
  const master = [new Float32Array(song.length), new Float32Array(song.length)]
  sumInto(master, drums)
  sumInto(master, [bass[0]])
  sumInto(master, keys)
  sumInto(master, lead)
  sumInto(master, reverb(roomSend, settings.room.seconds), settings.room.level)
  // The delay counts sixteenths of a bar: 3 steps of a 2 s bar make 0.375 s.
  sumInto(master, echo(echoSend, (settings.echo.steps * song.barSeconds) / 16))
  holdBack(master, drop)
  // The air joins after holdBack, so its level does not jump with the music at the drop.
  sumInto(master, air)
  return finish(master)
}

/** Mono under 130 Hz: two speakers then push the same air. */
function monoBass([left, right]) {
  const side = left.map((x, i) => (x - right[i]) / 2)
  // The two Q values together make one steep fourth-order Butterworth slope. What it removes from
  // the side signal leaves left and right equal down there.
  filter(filter(side, 'high', 130, 0.54), 'high', 130, 1.31)
  for (let i = 0; i < left.length; i++) {
    const middle = (left[i] + right[i]) / 2
    left[i] = middle + side[i]
    right[i] = middle - side[i]
  }
}

function fadeEnd(channels) {
  const length = Math.round(1.5 * RATE)
  // Here i counts back from the last sample, which is multiplied by 0; 0.75 s before the end the
  // factor is 0.5.
  for (const channel of channels)
    for (let i = 0; i < length; i++)
      channel[channel.length - 1 - i] *= Math.sin((Math.PI / 2) * (i / length)) ** 2
}

function finish(master) {
  monoBass(master)
  for (const channel of master) filter(channel, 'high', 25)
  // Brings each master to the same loudness first, so the fixed compressor threshold acts alike on
  // quiet and loud songs.
  scale(master, -16 - loudness(master))
  compress(master, { threshold: -9, ratio: 2, attack: 0.03, release: 0.16, ignoreBelow: 90 })
  fadeEnd(master)
  // Clipping and limiting take loudness away again: find the gain that ends up right.
  let gain = TARGET - loudness(master)
  for (let round = 0; round < 4; round++) {
    // Every round starts from a fresh copy of the master, so clipping and limiting do not pile up
    // while the gain is sought.
    const track = master.map(channel => channel.slice())
    scale(track, gain)
    for (const channel of track) softClip(channel)
    limit(track, CEILING)
    const missing = TARGET - loudness(track)
    // Within 0.05 LU is close enough, and the fourth round returns what it has. Otherwise the
    // shortfall is added to the gain: a track at -14.8 gets 0.8 dB more.
    if (Math.abs(missing) < 0.05 || round === 3) return track
    gain += missing
  }
}
