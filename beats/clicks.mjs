// Two plain tracks for the end-to-end tests: a click on every beat, higher on the bar line, and a bass note a bar.
import { mkdirSync, writeFileSync } from 'node:fs'
import { encodeMp3 } from './mp3.mjs'
import { add, damp, fall, partials, RATE, render } from './signal.mjs'

const TRACKS = [
  { name: 'click-120', bpm: 120, dropMs: 4000, bars: 16 },
  { name: 'click-140', bpm: 140, dropMs: 3429, bars: 20 },
]

const click = hz => render(0.03, t => Math.sin(2 * Math.PI * hz * t) * fall(t, 0.006))
const bass = hz =>
  damp(
    partials(
      1,
      [1, 2, 3].map(k => ({ hz: hz * k, level: 0.5 / k, tau: 0.4 })),
    ),
    0.7,
  )

mkdirSync('e2e/beats', { recursive: true })
for (const { name, bpm, dropMs, bars } of TRACKS) {
  // A bar of four beats lasts 240 / bpm seconds, so the first track is 4 + 32 = 36 s long.
  const track = new Float32Array(Math.round((dropMs / 1000 + (bars * 240) / bpm) * RATE))
  // Whole beats before the drop: 3429 ms at 140 bpm is 8.001, so 8. The 0.01 keeps a drop time
  // rounded down from losing a beat.
  const introBeats = Math.floor((dropMs * bpm) / 60_000 + 0.01)
  for (let beat = -introBeats; beat < bars * 4; beat++) {
    const at = Math.round((dropMs / 1000 + (beat * 60) / bpm) * RATE)
    // `subarray` counts a negative start from the end, so a first beat rounded to just before zero
    // would otherwise sound at the end of the track.
    add(track.subarray(Math.max(0, at)), click(beat % 4 === 0 ? 1760 : 880), 0.6)
    // The bass starts at the drop and changes its note every two bars.
    if (beat >= 0 && beat % 4 === 0) add(track.subarray(at), bass(beat % 16 < 8 ? 55 : 73.4), 0.4)
  }
  writeFileSync(`e2e/beats/${name}.mp3`, await encodeMp3([track], 64))
}
