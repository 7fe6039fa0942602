const KILOBITS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320]
const SAMPLE_RATES = [44_100, 48_000, 32_000]
/** What every decoder adds to the delay that the encoder has noted. */
const DECODER_DELAY = 529
const NOTES_SPACE = 200

export const SAMPLES_PER_FRAME = 1152

export interface Mp3Frames {
  music: Uint8Array<ArrayBuffer>
  /** In bytes, one after the other. */
  sizes: number[]
  sampleRate: number
  /** Seconds before the music begins. */
  silence: number
}

const textAt = (bytes: Uint8Array, offset: number, length: number) =>
  String.fromCharCode(...bytes.subarray(offset, offset + length))

/** Titles and pictures may stand before the sound. */
function startOfSound(bytes: Uint8Array): number {
  if (textAt(bytes, 0, 3) !== 'ID3') return 0
  return 10 + bytes.subarray(6, 10).reduce((size, byte) => size * 128 + byte, 0)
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

/** Finds every frame of an MP3; null for any other sound. */
export function mp3Frames(file: ArrayBuffer): Mp3Frames | null {
  const bytes = new Uint8Array(file)
  let start = startOfSound(bytes)
  const first = frameAt(bytes, start)
  if (!first) return null

  let silence = 0
  const notes = textAt(bytes, start, NOTES_SPACE).search(/Info|Xing/)
  if (notes >= 0) {
    const [high = 0, low = 0] = bytes.subarray(start + notes + 141)
    silence = (((high << 4) | (low >> 4)) + DECODER_DELAY) / first.sampleRate
    start += first.size
  }

  const sizes: number[] = []
  let end = start
  for (let frame = frameAt(bytes, end); frame; frame = frameAt(bytes, end)) {
    if (end + frame.size > bytes.length) break
    sizes.push(frame.size)
    end += frame.size
  }
  return { music: bytes.subarray(start, end), sizes, sampleRate: first.sampleRate, silence }
}
