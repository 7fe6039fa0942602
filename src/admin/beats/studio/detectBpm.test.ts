/*
 * Checks guessTempo against synthetic drum patterns of known tempo and offset, and against
 * silence. The sounds are plain objects with just the two members the analysis reads.
 */
import { guessTempo } from './detectBpm'

const sampleRate = 11_025

/** Kick, snare and hats, with the first beat after a moment. */
function drums(bpm: number, offsetMs: number) {
  const samples = new Float32Array(30 * sampleRate)
  const hit = (beat: number, hz: number, volume: number) => {
    // At 96 BPM with an offset of 40 ms, beat 2 falls at 0.04 + 1.25 = 1.29 s, which is sample
    // 14222.
    const start = Math.round((offsetMs / 1000 + (60 * beat) / bpm) * sampleRate)
    for (let place = 0; place < 800 && start + place < samples.length; place++) {
      const wave = Math.sin((2 * Math.PI * hz * place) / sampleRate)
      // Adds to what is there, since drum and hat share each beat.
      samples[start + place] = (samples[start + place] ?? 0) + volume * wave * Math.exp(-place / 200)
    }
  }
  // Half a minute holds bpm / 2 beats, which fills the 30 seconds.
  for (let beat = 0; beat < bpm / 2; beat++) {
    hit(beat, beat % 2 ? 1900 : 60, 0.6)
    hit(beat, 4100, 0.1)
    hit(beat + 0.5, 4100, 0.1)
  }
  return { sampleRate, getChannelData: () => samples }
}

test.each([
  [82.5, 300],
  [96, 40],
  [140, 210],
])('a beat of %d BPM is known by its drums, with its first beat', async (bpm, offsetMs) => {
  const tempo = await guessTempo(drums(bpm, offsetMs))
  expect(tempo?.bpm).toBe(bpm)
  // The analysis works in moments of 10 ms, so the offset cannot be expected to match exactly.
  expect(Math.abs((tempo?.offsetMs ?? 0) - offsetMs)).toBeLessThan(15)
})

test('silence has no tempo', async () => {
  const silence = { sampleRate, getChannelData: () => new Float32Array(10 * sampleRate) }
  expect(await guessTempo(silence)).toBeNull()
})
