import { SAMPLES_PER_FRAME } from '@/platform/mp3'
import { decodeSound, SilentDecoder } from './decodeSound'
import type { WebSound } from './WebSound'

// The tests' browser has none.
Blob.prototype.arrayBuffer = function () {
  return new Promise(resolve => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as ArrayBuffer)
    reader.readAsArrayBuffer(this)
  })
}

// Nor this one. What was handed over cannot be read any more.
window.MessageChannel = class {
  port1 = {
    postMessage: (_: null, buffers: ArrayBuffer[]) => buffers.map(lost => new Float32Array(lost).fill(-2)),
  }
  port2 = { close() {} }
} as unknown as typeof MessageChannel

const FRAME_BYTES = 208
const FRAMES = 1000
/** Samples that decoders leave out; the rest is a whole number at each rate. */
const SILENCE = { before: 1105, after: 914 }
const DECODER_DELAY = 529

function frame(number: number): Uint8Array {
  const bytes = new Uint8Array(FRAME_BYTES)
  bytes.set([0xff, 0xfb, 0x50, 0xc4])
  new DataView(bytes.buffer).setUint16(100, number)
  return bytes
}

function beat(): Blob {
  const notes = frame(0)
  notes.set(
    [...'Info'].map(letter => letter.charCodeAt(0)),
    21,
  )
  new DataView(notes.buffer).setUint32(21 + 8, FRAMES)
  notes[21 + 141] = (SILENCE.before - DECODER_DELAY) >> 4
  return new Blob([notes, ...Array.from({ length: FRAMES }, (_, number) => frame(number))] as BlobPart[])
}

class Sound {
  readonly numberOfChannels = 1
  constructor(
    readonly samples: Float32Array,
    readonly sampleRate: number,
  ) {}
  get length() {
    return this.samples.length
  }
  getChannelData = () => this.samples
  copyToChannel = (part: Float32Array, _: number, at: number) =>
    this.samples.set(part.subarray(0, this.length - at), at)
}

/** Each sample is its own place in the whole beat. Where a file begins, frames lack what stands before them. */
function browser(sampleRate: number, leavesOut = 0, silence = SILENCE) {
  const rate = sampleRate / 44_100
  const decoded: number[] = []
  const context = {
    sampleRate,
    createBufferSource: () => ({ start() {} }),
    createBuffer: (_: number, length: number) => new Sound(new Float32Array(length).fill(-1), sampleRate),
    async decodeAudioData(file: ArrayBuffer) {
      const view = new DataView(file)
      const count = view.getUint32(21 + 8)
      decoded.push(count)
      const first = view.getUint16(FRAME_BYTES + 100)
      const isCut = first > 0
      const heard = count * SAMPLES_PER_FRAME - silence.before - silence.after
      const begin = first * SAMPLES_PER_FRAME - SILENCE.before + silence.before
      const samples = new Float32Array(Math.round((heard - (isCut ? leavesOut : 0)) * rate))
      return new Sound(
        samples.map((_, at) => (isCut && at < 4000 ? -1 : begin * rate + at)),
        sampleRate,
      )
    },
  }
  return { context: context as unknown as BaseAudioContext, decoded }
}

const watch = (isPlaying = false) => ({ isPlaying: () => isPlaying, isWanted: () => true })

const lengthOf = ({ buffer, duration }: WebSound) => Math.round(duration * buffer.sampleRate)
/** The first sample out of its place. */
const misplaced = (sound: WebSound) =>
  sound.buffer
    .getChannelData(0)
    .subarray(0, lengthOf(sound))
    .findIndex((sample, at) => sample !== at)

test.each([
  ['at its own rate', 44_100, false],
  ['at another rate', 48_000, false],
  ['under a running game', 48_000, true],
])('the pieces of a beat join to the very samples of the whole, %s', async (_, sampleRate, isPlaying) => {
  const { context, decoded } = browser(sampleRate)
  const sound = await decodeSound(context, beat(), watch(isPlaying))
  const whole = await context.decodeAudioData(await beat().arrayBuffer())
  expect(Math.max(...decoded.slice(0, -1))).toBeLessThan(FRAMES / 2)
  expect(lengthOf(sound)).toBe(whole.length)
  expect(misplaced(sound)).toBe(-1)
})

test('the sound begins with the music also in a browser that leaves no silence out', async () => {
  const { context, decoded } = browser(44_100, 0, { before: 0, after: 0 })
  const sound = await decodeSound(context, beat(), watch())
  expect(decoded.length).toBeGreaterThan(1)
  expect(misplaced(sound)).toBe(-1)
})

test('a browser whose pieces do not fit decodes the beat in one', async () => {
  const { context, decoded } = browser(44_100, SAMPLES_PER_FRAME)
  const sound = await decodeSound(context, beat(), watch())
  expect(decoded.at(-1)).toBe(FRAMES)
  expect(misplaced(sound)).toBe(-1)
})

test('a beat takes the memory of one that is over, but not of one that is still heard', async () => {
  const { context } = browser(44_100)
  const decode = (over?: WebSound) => decodeSound(context, beat(), watch(), over)
  const first = await decode()
  first.users++
  expect((await decode(first)).buffer === first.buffer).toBe(false)
  first.users--
  first.buffer.getChannelData(0).fill(-1)
  const next = await decode(first)
  expect(next.buffer === first.buffer).toBe(true)
  expect(misplaced(next)).toBe(-1)
})

test('a beat that nobody wants any more is left half decoded', async () => {
  const { context, decoded } = browser(44_100)
  const isWanted = () => decoded.length < 2
  const sound = decodeSound(context, beat(), { isPlaying: () => true, isWanted })
  await expect(sound).rejects.toThrow('not wanted')
  expect(decoded).toHaveLength(2)
})

test('a browser that never answers is asked for one piece and not waited for any longer', async () => {
  const { context } = browser(44_100)
  const decode = jest.fn(() => new Promise<AudioBuffer>(() => {}))
  context.decodeAudioData = decode
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] })
  let outcome: unknown
  decodeSound(context, beat(), watch(true)).catch(error => {
    outcome = error
  })
  while (!outcome) await jest.advanceTimersByTimeAsync(1000)
  expect(outcome).toBeInstanceOf(SilentDecoder)
  expect(decode).toHaveBeenCalledTimes(1)
  jest.useRealTimers()
})
