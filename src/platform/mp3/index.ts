// Reads the structure of MP3 files, which decoders and players handle differently.

const KILOBITS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320]
const SAMPLE_RATES = [44_100, 48_000, 32_000]
/** What every decoder adds to the delay that the encoder has noted. */
const DECODER_DELAY = 529
/** At least this much of a file's sound tells its leading silence. */
export const NOTES_BYTES = 200

export const SAMPLES_PER_FRAME = 1152

export interface Mp3Frames {
  music: Uint8Array<ArrayBuffer>
  /** In bytes, one after the other. */
  sizes: number[]
  sampleRate: number
  /** Seconds before the music begins. */
  silence: number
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
  const [sync = 0, version = 0, rates = 0] = bytes.subarray(offset, offset + 3)
  const bitRate = (KILOBITS[rates >> 4] ?? 0) * 1000
  const sampleRate = SAMPLE_RATES[(rates >> 2) & 3]
  if (sync !== 0xff || (version & 0xfe) !== 0xfa || !bitRate || !sampleRate) return null
  const size = Math.floor((SAMPLES_PER_FRAME / 8) * (bitRate / sampleRate)) + ((rates >> 1) & 1)
  return { size, sampleRate }
}

/** What the encoder has noted in a first frame of its own; null where there is no such frame. */
export function encoderNotes(sound: Uint8Array) {
  const first = frameAt(sound, 0)
  const notes = textAt(sound, 0, NOTES_BYTES).search(/Info|Xing/)
  if (!first || notes < 0) return null
  const [high = 0, low = 0] = sound.subarray(notes + 141)
  return {
    /** Seconds before the music begins, the frame of the notes not counted. */
    silence: (((high << 4) | (low >> 4)) + DECODER_DELAY) / first.sampleRate,
    size: first.size,
    seconds: SAMPLES_PER_FRAME / first.sampleRate,
  }
}

/** Finds every frame of an MP3; null for any other sound. */
export function mp3Frames(file: ArrayBuffer): Mp3Frames | null {
  const bytes = new Uint8Array(file)
  const startOfFrames = startOfSound(bytes)
  const first = frameAt(bytes, startOfFrames)
  if (!first) return null
  const notes = encoderNotes(bytes.subarray(startOfFrames))
  const start = startOfFrames + (notes?.size ?? 0)

  const sizes: number[] = []
  let end = start
  for (let frame = frameAt(bytes, end); frame; frame = frameAt(bytes, end)) {
    if (end + frame.size > bytes.length) break
    sizes.push(frame.size)
    end += frame.size
  }
  const music = bytes.subarray(start, end)
  return { music, sizes, sampleRate: first.sampleRate, silence: notes?.silence ?? 0 }
}
