import { readSamples, type Samples } from '@/platform/samples'

/** Off until makers have tried it on beats of their own. */
export const BPM_DETECT_SUPPORTED: boolean = false

export interface Tempo {
  bpm: number
  /** Of the first beat. */
  offsetMs: number | null
  /** What was fetched for it: it spares the next guess the download. */
  pcm?: { audioBuffer: Samples }
}

/** The moments in each second that are compared with those before them. */
const PER_SECOND = 100
/** Kicks lie below, snares and hats above. */
const KICK_HZ = 150
const SLOWEST = 60
const FASTEST = 180
const COARSE = 0.2
const FINE = 0.01

/** How much louder each moment is than the one before, in both halves of the drums. */
function attacksOf(sound: Samples): Float32Array {
  const samples = sound.getChannelData(0)
  const length = sound.sampleRate / PER_SECOND
  const attacks = new Float32Array(Math.floor(samples.length / length))
  const smoothing = Math.exp((-2 * Math.PI * KICK_HZ) / sound.sampleRate)
  let [kick, lowBefore, highBefore, place] = [0, 0, 0, 0]
  for (let moment = 0; moment < attacks.length; moment++) {
    let [low, high] = [0, 0]
    for (; place < (moment + 1) * length; place++) {
      const sample = samples[place] ?? 0
      kick = sample + (kick - sample) * smoothing
      low += kick ** 2
      high += (sample - kick) ** 2
    }
    low = Math.log1p((1000 * low) / length)
    high = Math.log1p((1000 * high) / length)
    attacks[moment] = Math.max(0, low - lowBefore) + Math.max(0, high - highBefore)
    lowBefore = low
    highBefore = high
  }
  const mean = attacks.reduce((sum, attack) => sum + attack, 0) / attacks.length
  return attacks.map(attack => attack - mean)
}

/** How much of the attacks comes back so many times a minute. */
function regularity(attacks: Float32Array, perMinute: number): number {
  const angle = (2 * Math.PI * perMinute) / 60 / PER_SECOND
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  let [x, y, sumX, sumY] = [1, 0, 0, 0]
  for (const attack of attacks) {
    sumX += attack * x
    sumY += attack * y
    ;[x, y] = [x * cos - y * sin, y * cos + x * sin]
  }
  return Math.hypot(sumX, sumY)
}

/** The tempo from `first` to `last` that scores best; null when none scores. */
function bestOf(first: number, last: number, step: number, score: (bpm: number) => number): number | null {
  let best = { bpm: null as number | null, score: 0 }
  for (let bpm = first; bpm <= last; bpm += step) {
    const found = score(bpm)
    if (found > best.score) best = { bpm, score: found }
  }
  return best.bpm
}

/** Most beats lie around 100; twice and half as fast would fit as well. */
const likelihood = (bpm: number) => Math.exp(-(Math.log2(bpm / 100) ** 2))

/** Lays all beats over each other: where most attacks meet is the beat. */
function firstBeatMs(attacks: Float32Array, bpm: number): number {
  const period = (60 * PER_SECOND) / bpm
  const beat = new Float32Array(Math.round(period))
  const at = (place: number) => beat.at(place % beat.length) ?? 0
  attacks.forEach((attack, moment) => {
    const place = Math.floor(((moment % period) / period) * beat.length)
    beat[place] = at(place) + attack
  })
  const heights = beat.map((height, place) => height + (at(place - 1) + at(place + 1)) / 2)
  const place = heights.indexOf(Math.max(...heights)) + 0.5
  return Math.round((place / beat.length) * (60_000 / bpm))
}

export async function guessTempo(audioBuffer: Samples): Promise<Tempo | null> {
  const attacks = attacksOf(audioBuffer)
  const strength = (bpm: number) => regularity(attacks, bpm) + regularity(attacks, 2 * bpm)
  const rough = bestOf(
    SLOWEST,
    FASTEST,
    COARSE,
    bpm => (strength(bpm) + regularity(attacks, bpm / 2)) * likelihood(bpm),
  )
  const exact = rough && bestOf(rough - COARSE, rough + COARSE, FINE, strength)
  if (!exact) return null
  return { bpm: Math.round(exact * 10) / 10, offsetMs: firstBeatMs(attacks, exact) }
}

/** Null when the file cannot be analysed. */
export async function detectBpm(url: string): Promise<Tempo | null> {
  const audioBuffer = await readSamples(url).catch(() => null)
  const tempo = audioBuffer && (await guessTempo(audioBuffer))
  return tempo && { ...tempo, pcm: { audioBuffer } }
}
