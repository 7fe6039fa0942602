// Reads the structure of MP3 files, which decoders and players handle differently.

import { files } from '@/platform/files'

const KILOBITS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320]
const SAMPLE_RATES = [44_100, 48_000, 32_000]
/** What every decoder adds to the delay that the encoder has noted. */
const DECODER_DELAY = 529
/** At least this much of a file's sound tells its leading silence. */
export const NOTES_BYTES = 200

export const SAMPLES_PER_FRAME = 1152

export interface Mp3Frames {
  /** Where in the file the first frame of music begins. */
  start: number
  /** In bytes, one after the other. */
  sizes: number[]
  sampleRate: number
  /** Seconds before the music begins. */
  silence: number
  /** The frame before the music, where the encoder has written one. */
  notes: { frame: Uint8Array; countAt: number } | null
}

/** Enough of a file to tell where its sound begins. */
export const TITLE_BYTES = 10

const textAt = (bytes: Uint8Array, offset: number, length: number) =>
  String.fromCharCode(...bytes.subarray(offset, offset + length))

/** Titles and pictures may stand before the sound. */
export function startOfSound(bytes: Uint8Array): number {
  if (textAt(bytes, 0, 3) !== 'ID3') return 0
  return TITLE_BYTES + bytes.subarray(6, TITLE_BYTES).reduce((size, byte) => size * 128 + byte, 0)
}

/** Size and sample rate of the frame at the offset; null where none begins. */
function frameAt(bytes: Uint8Array, offset: number) {
  const rates = bytes[offset + 2] ?? 0
  const bitRate = (KILOBITS[rates >> 4] ?? 0) * 1000
  const sampleRate = SAMPLE_RATES[(rates >> 2) & 3]
  const isFrame = bytes[offset] === 0xff && ((bytes[offset + 1] ?? 0) & 0xfe) === 0xfa
  if (!isFrame || !bitRate || !sampleRate) return null
  const size = Math.floor((SAMPLES_PER_FRAME / 8) * (bitRate / sampleRate)) + ((rates >> 1) & 1)
  return { size, sampleRate }
}

/** How many seconds an MP3 lasts; 0 for any other sound. Reads only its beginning. */
export async function lengthOfMp3(uri: string): Promise<number> {
  const read = async (from: number, length: number) =>
    new Uint8Array(await files.bytes(uri, from, from + length))
  const { size } = await files.info(uri)
  const start = startOfSound(await read(0, TITLE_BYTES))
  const head = await read(start, NOTES_BYTES)
  const frame = frameAt(head, 0)
  if (!frame) return 0
  const count = encoderNotes(head)?.varying || (size - start) / frame.size
  return count * (SAMPLES_PER_FRAME / frame.sampleRate)
}

/** What the encoder has noted in a first frame of its own; null where there is no such frame. */
export function encoderNotes(sound: Uint8Array) {
  const first = frameAt(sound, 0)
  const text = textAt(sound, 0, NOTES_BYTES)
  const notes = text.search(/Info|Xing/)
  if (!first || notes < 0) return null
  const [flags = 0, ...count] = sound.subarray(notes + 7, notes + 12)
  const [high = 0, low = 0] = sound.subarray(notes + 141)
  return {
    /** Seconds before the music begins, the frame of the notes not counted. */
    silence: (((high << 4) | (low >> 4)) + DECODER_DELAY) / first.sampleRate,
    size: first.size,
    /** How many frames of varying size follow; 0 where they are all alike, or not counted. */
    varying: text[notes] === 'X' && flags & 1 ? count.reduce((sum, byte) => sum * 256 + byte, 0) : 0,
    /** Where the number of frames stands in it. */
    countAt: notes + 8,
    seconds: SAMPLES_PER_FRAME / first.sampleRate,
  }
}

/** The sizes of the frames that stand one after another from here. */
function sizesFrom(bytes: Uint8Array): number[] {
  const sizes: number[] = []
  let end = 0
  for (let frame = frameAt(bytes, end); frame; frame = frameAt(bytes, end)) {
    end += frame.size
    if (end > bytes.length) break
    sizes.push(frame.size)
  }
  return sizes
}

const total = (sizes: readonly number[]) => sizes.reduce((sum, size) => sum + size, 0)

/** At a constant bitrate the frames' sizes repeat after so many. */
const CYCLE = 49
/** Has room for more than two cycles of the largest frames. */
const PIECE_BYTES = 2 ** 17

/**
 * Finds every frame of an MP3; null for any other sound. Reading the whole file would delay its sound: where its
 * last frames stand in the order of the first, so do all between them.
 */
export async function mp3Frames(file: Blob): Promise<Mp3Frames | null> {
  const read = async (from: number, to = from + PIECE_BYTES) =>
    new Uint8Array(await file.slice(from, to).arrayBuffer())
  // Both ends at once: between two readings a busy page may let a while go by.
  const startOfEnd = Math.max(0, file.size - PIECE_BYTES)
  const [beginning, end] = await Promise.all([read(0), read(startOfEnd)])
  const startOfFrames = startOfSound(beginning)
  const head = startOfFrames > 0 ? await read(startOfFrames) : beginning
  const first = frameAt(head, 0)
  if (!first) return null
  const notes = encoderNotes(head)
  const start = startOfFrames + (notes?.size ?? 0)

  const cycle = sizesFrom(head.subarray(notes?.size ?? 0)).slice(0, CYCLE)
  if (cycle.length === 0) return null
  const cycles = Math.max(0, Math.floor((file.size - start) / total(cycle)) - 2)
  const startOfLast = start + cycles * total(cycle)
  const last = sizesFrom(
    startOfLast >= startOfEnd ? end.subarray(startOfLast - startOfEnd) : await read(startOfLast, file.size),
  )
  const isConstant = cycle.every((size, place) => size === last[place])
  const sizes = isConstant
    ? [...Array.from({ length: cycles }, () => cycle).flat(), ...last]
    : sizesFrom(await read(start, file.size))
  return {
    start,
    sizes,
    sampleRate: first.sampleRate,
    silence: notes?.silence ?? 0,
    notes: notes && { frame: head.slice(0, notes.size), countAt: notes.countAt },
  }
}

/**
 * Some of the frames as a file of their own. It has the encoder's notes too, with its own number of frames: decoders
 * leave out the silence that stands there.
 */
export function cutMp3(file: Blob, { start, sizes, notes }: Mp3Frames, from: number, to: number): Blob {
  const begin = start + total(sizes.slice(0, from))
  const sound = file.slice(begin, begin + total(sizes.slice(from, to)))
  if (!notes) return sound
  const frame = notes.frame.slice()
  new DataView(frame.buffer).setUint32(notes.countAt, to - from)
  return new Blob([frame, sound])
}
