const SAMPLES_PER_FRAME = 1152
/** What every decoder adds. */
const DECODER_DELAY = 529
const SAMPLE_RATE = 44_100

const textAt = (bytes: Uint8Array, offset: number, length: number) =>
  String.fromCharCode(...bytes.subarray(offset, offset + length))

/** Seconds that an MP3 with an encoder's note begins too late when a decoder does not read the note. */
export function mp3LeadingSilence(start: Uint8Array): number {
  for (let offset = 0; offset + 180 < start.length; offset++) {
    if (textAt(start, offset, 4) !== 'Info' && textAt(start, offset, 4) !== 'Xing') continue
    const delayBytes = start.subarray(offset + 141, offset + 143)
    const encoderDelay = ((delayBytes[0] ?? 0) << 4) | ((delayBytes[1] ?? 0) >> 4)

    return (SAMPLES_PER_FRAME + encoderDelay + DECODER_DELAY) / SAMPLE_RATE
  }
  return 0
}
