// Measures rendered beats: `node beats/check.mjs [folder] ID...`. Needs ffmpeg. What to expect is in the README.
import { execFileSync } from 'node:child_process'
import { playSong } from './compose.mjs'
import { midiName } from './harmony.mjs'
import { loudness } from './loudness.mjs'
import { filter, RATE } from './signal.mjs'
import { fileOf } from './source.mjs'

/**
 * Has ffmpeg write raw 32-bit floats, left and right in turn, and separates them into two
 * channels. No sample rate is requested, so the file's own must equal RATE for the timings below
 * to hold.
 */
function decode(file) {
  const raw = execFileSync('ffmpeg', ['-v', 'error', '-i', file, '-f', 'f32le', '-ac', '2', '-'], {
    maxBuffer: 2 ** 30,
  })
  const pairs = new Float32Array(raw.buffer, raw.byteOffset, raw.length / 4)
  const channel = side => Float32Array.from({ length: pairs.length / 2 }, (_, i) => pairs[2 * i + side])
  return [channel(0), channel(1)]
}

/**
 * The tiny addend keeps silence finite: a power of 0 gives -150 dB instead of minus infinity.
 */
const toDb = power => 10 * Math.log10(power + 1e-15)
const powerOf = sound => sound.reduce((sum, x) => sum + x * x, 0) / sound.length
const round = (x, digits = 1) => Number(x.toFixed(digits))

/** Loudness of every four bars, the introduction first. */
function arc(track, song) {
  const levels = []
  for (let bar = -song.introBars; bar < song.bars; bar += 4) {
    // The introduction's last group stops at bar 0, so that its loudness never mixes with the main
    // part.
    const end = bar < 0 ? Math.min(bar + 4, 0) : bar + 4
    const [from, to] = [song.timeOf(bar, 0), song.timeOf(end, 0)].map(t => Math.round(t * RATE))
    levels.push(`${bar < 0 ? '(' : ''}${round(loudness(track.map(c => c.subarray(from, to))))}`)
    // Makes the loop's own step land on bar 0. With six introductory bars the groups start at -6
    // and -2; without this line the next would start at 2 and skip two bars.
    if (end === 0) bar = -4
  }
  return levels.join(' ')
}

/** How far the kicks on the bar lines lie from the grid, in ms: the place where their first 9 ms fit best. */
function drift(track, song, kickSound) {
  // `Bar.kick` puts a hit on step 0 exactly on the grid and always asks for variant 0, so one
  // short click can serve as the pattern for every bar line.
  const click = filter(kickSound.slice(0, Math.round(0.009 * RATE)), 'high', 1500)
  const music = filter(
    track[0].map((x, i) => x + track[1][i]),
    'high',
    1500,
  )
  const offsets = []
  // Includes the line after the last bar, where the ending is played.
  for (let bar = 0; bar <= song.bars; bar++) {
    const due = Math.round(song.timeOf(bar, 0) * RATE)
    let best = [-Infinity, 0]
    // Slides the click up to 1500 samples either way and keeps the offset with the largest product
    // sum. A positive offset means the kick came late; a tie goes to the earliest offset.
    for (let offset = -1500; offset <= 1500; offset++) {
      let match = 0
      // Near the start or end of the track the index can fall outside it; those samples count as
      // silence.
      for (let i = 0; i < click.length; i++) match += click[i] * (music[due + offset + i] ?? 0)
      if (match > best[0]) best = [match, offset]
    }
    offsets.push((best[1] * 1000) / RATE)
  }
  const late = offsets.filter(ms => Math.abs(ms) > 0.05)
  return `${late.length} of ${offsets.length} bar lines off${late.length ? `: ${late.map(ms => round(ms))}` : ''}`
}

/** Half-octave bands against a straight line through them. */
function spectrum(track, from) {
  const mono = track[0].subarray(from).map((x, i) => x + track[1][from + i])
  const bands = []
  // Two bands to the octave, at 45, 64, 90 Hz and so on: 16 in all.
  for (let hz = 45; hz < 11_500; hz *= Math.SQRT2) {
    bands.push({
      hz: Math.round(hz),
      dB: toDb(powerOf(filter(filter(mono.slice(), 'band', hz, 2.8), 'band', hz, 2.8))),
    })
  }
  const middle = (bands.length - 1) / 2
  const mean = bands.reduce((sum, band) => sum + band.dB, 0) / bands.length
  // The least-squares slope in dB per band, with band numbers measured from the middle one, 7.5.
  const slope =
    bands.reduce((sum, band, i) => sum + (i - middle) * (band.dB - mean), 0) /
    bands.reduce((sum, _, i) => sum + (i - middle) ** 2, 0)
  const off = bands.map((band, i) => `${band.hz}:${round(band.dB - mean - slope * (i - middle), 0)}`)
  // Two bands make an octave, so the slope is doubled: -2 dB a band reads as -4 dB an octave.
  return `${round(slope * 2)} dB an octave; off the line ${off.join(' ')}`
}

function rubsOf(song) {
  // One and a half sixteenths. At 120 bpm a bar of four beats lasts 2 s, so clashes of up to 0.19
  // s pass unreported.
  const passing = (1.5 * song.barSeconds) / 16
  const found = new Map()
  for (const [i, a] of song.notes.entries()) {
    for (const b of song.notes.slice(i + 1)) {
      // Ends the search early, which counts on the notes being listed roughly by start time; the
      // extra second allows for some disorder.
      if (b.from > a.to + 1) break
      const apart = Math.abs(a.midi - b.midi)
      // A semitone plus one or two octaves counts anywhere, a bare semitone only between different
      // stems.
      if (apart !== 13 && apart !== 25 && !(apart === 1 && a.stem !== b.stem)) continue
      if (Math.min(a.to, b.to) - Math.max(a.from, b.from) <= passing) continue
      const name = `${a.stem} ${midiName(a.midi)} / ${b.stem} ${midiName(b.midi)}`
      // Counts bars from the drop, so the introduction's are negative. The 0.01 forgives a note
      // played slightly early: with 2 s bars, one 2 ms before the drop still belongs to bar 0, not
      // -1.
      const bar = Math.floor((a.from - song.record.dropMs / 1000) / song.barSeconds + 0.01)
      // Clashes are grouped by stems and note names, with one bar number kept for each occurrence.
      found.set(name, [...(found.get(name) ?? []), bar])
    }
  }
  return (
    [...found].map(([name, bars]) => `${name} in ${bars.length} (${bars.slice(0, 3)})`).join('; ') || 'none'
  )
}

/** Two filters in a row: nothing of the other side is left to measure. */
const beyond = (sound, kind, hz) => filter(filter(sound.slice(), kind, hz), kind, hz)

function width([left, right]) {
  const middle = left.map((x, i) => x + right[i])
  const side = left.map((x, i) => x - right[i])
  // Side against middle: 0 dB means equal power, and the more negative the figure, the closer the
  // pair is to mono.
  const apart = (a, b) => round(toDb(powerOf(a)) - toDb(powerOf(b)))
  const low = apart(beyond(side, 'low', 120), beyond(middle, 'low', 120))
  return `${apart(side, middle)} dB, under 120 Hz ${low} dB`
}

function level(track) {
  // Reduces sample by sample, because spreading a whole channel into `Math.max` would exceed the
  // limit on arguments.
  const peak = Math.max(...track.map(channel => channel.reduce((most, x) => Math.max(most, Math.abs(x)), 0)))
  return `${round(loudness(track), 2)} LUFS, peak ${round(20 * Math.log10(peak))} dBFS`
}

const args = process.argv.slice(2)
/**
 * Only a slash marks the first argument as a folder: `./out` is one, while `out` would be taken
 * for a beat's ID.
 */
const folder = args[0]?.includes('/') ? args.shift() : null
for (const id of args) {
  // The song is played again only for its grid, kicks and notes; the sound being measured comes
  // from the MP3.
  const song = await playSong(id)
  const track = decode(folder ? `${folder}/${id}.mp3` : fileOf(id))
  const phone = track.map(channel => beyond(channel, 'high', 400))
  console.log(`${id} ${song.record.title}
  loudness  ${level(track)}; a phone loses ${round(loudness(track) - loudness(phone))} LU
  arc       ${arc(track, song)}
  timing    ${drift(track, song, song.sound(song.kicks[0].instrument, 0))}
  spectrum  ${spectrum(track, Math.round(song.timeOf(0, 0) * RATE))}
  side      ${width(track)}
  rubs      ${rubsOf(song)}`)
}
