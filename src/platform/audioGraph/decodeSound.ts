import { clock } from '@/platform/clock'
import { cutMp3, type Mp3Frames, mp3Frames, SAMPLES_PER_FRAME } from '@/platform/mp3'
import { WebSound } from './WebSound'

/** About 5 s of a beat. */
const PIECE_FRAMES = 196
const AT_ONCE = 3
/** While a game moves: the page takes over so little between two of its frames. */
const SMALL_PIECE_FRAMES = 49
/** A frame needs those before it, and the silence that the encoder has noted is missing at the end of each piece. */
const OVERLAP_FRAMES = 16

/** A piece takes a fraction of a second. */
const PATIENCE_MS = 5000
const PATIENCE_FOR_WHOLE_MS = 30_000

/** The browser has not answered: no other file would do better. */
export class SilentDecoder extends Error {}

async function decodeInTime(context: BaseAudioContext, bytes: ArrayBuffer, patienceMs: number) {
  const decoding = context.decodeAudioData(bytes)
  // Twice, because a page that was asleep wakes up with its timers run out.
  for (let wait = 0; wait < 2; wait++) {
    const sound = await Promise.race([decoding, clock.sleep(patienceMs)])
    if (sound) return sound
  }
  throw new SilentDecoder('The browser does not decode the sound')
}

/** Asked between the pieces. */
interface Watch {
  isPlaying(): boolean
  isWanted(): boolean
}

const commonDivisor = (a: number, b: number): number => (b === 0 ? a : commonDivisor(b, a % b))

/** Answers null where this browser's pieces do not fit together. */
async function decodePieces(
  context: BaseAudioContext,
  file: Blob,
  frames: Mp3Frames,
  watch: Watch,
  over?: WebSound,
) {
  const count = frames.sizes.length
  // Divided last: a fraction of its own would lose a sample here and there.
  const samplesOf = (length: number) => (length * SAMPLES_PER_FRAME * context.sampleRate) / frames.sampleRate
  // Pieces begin only at frames that begin on a whole sample: they then make up the very samples of the whole.
  const unit = frames.sampleRate / commonDivisor(SAMPLES_PER_FRAME * context.sampleRate, frames.sampleRate)
  const roundUp = (wanted: number) => Math.ceil(wanted / unit) * unit
  const overlap = roundUp(OVERLAP_FRAMES)
  const join = Math.floor(samplesOf(overlap / 2))
  let whole: WebSound | null = null
  let leftOut: number | null = null
  /** Where the music begins: Safari does not leave out the silence before it. */
  let start = 0
  let fits = true

  async function decode(from: number, length: number) {
    const to = Math.min(count, from + length + overlap)
    const bytes = await cutMp3(file, frames, from, to).arrayBuffer()
    const piece = await decodeInTime(context, bytes, PATIENCE_MS)
    await clock.sleep(0) // taking it over has held up the page, and so does copying it
    const missing = samplesOf(to - from) - piece.length
    if (leftOut === null) {
      leftOut = missing
      start = Math.max(0, Math.round(frames.silence * context.sampleRate - missing))
    }
    fits &&= Math.abs(missing - leftOut) < 2 && missing < join
    const samples = Math.round(samplesOf(count) - leftOut) - start
    whole ??= WebSound.make(context, piece.numberOfChannels, samples, over)
    const begin = from === 0 ? start : join
    whole.take(piece, begin, samplesOf(length) + join, samplesOf(from) + begin - start)
  }

  const running = new Set<Promise<void>>()
  for (let from = 0; fits && watch.isWanted() && from < count - overlap / 2; ) {
    const length = roundUp(watch.isPlaying() ? SMALL_PIECE_FRAMES : PIECE_FRAMES)
    const piece = decode(from, length).finally(() => running.delete(piece))
    running.add(piece)
    from += length
    while (running.size >= (watch.isPlaying() ? 1 : AT_ONCE)) await Promise.race(running)
  }
  await Promise.all(running)
  return fits ? whole : null
}

/**
 * Decodes a whole file. Browsers hand its samples over on the page's own thread, which stands still meanwhile: half a
 * second for a long beat. MP3s are therefore decoded in pieces, several at once, which is also faster. `over` is a sound
 * that is not played again.
 */
export async function decodeSound(
  context: BaseAudioContext,
  file: Blob,
  watch: Watch,
  over?: WebSound,
): Promise<WebSound> {
  const frames = await mp3Frames(file)
  const joined =
    frames &&
    (await decodePieces(context, file, frames, watch, over).catch(error => {
      if (error instanceof SilentDecoder) throw error
      return null // the whole may be readable where a piece is not
    }))
  if (!watch.isWanted()) throw new Error('The sound is not wanted any more')
  return joined ?? new WebSound(await decodeInTime(context, await file.arrayBuffer(), PATIENCE_FOR_WHOLE_MS))
}
