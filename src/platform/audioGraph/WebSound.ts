import type { DecodedSound } from './types'

/** Beats are rarely longer, so one has room where another was. Memory that is never written to costs nothing. */
const ROOM_S = 240

/** A decoded file in the browser, at the beginning of a buffer that may be longer. */
export class WebSound implements DecodedSound {
  /** Sources that have not come to their end. */
  users = 0

  constructor(
    readonly buffer: AudioBuffer,
    private readonly length = buffer.length,
  ) {}

  get duration(): number {
    return this.length / this.buffer.sampleRate
  }

  /** Takes over the memory of a sound that is over: new memory is slow at first, and giving it back holds up the page. */
  static make(context: BaseAudioContext, channels: number, length: number, over?: WebSound): WebSound {
    if (over?.hasRoom(channels, length) && staysInPlace(context)) {
      // The browser may play a sample too many.
      for (let channel = 0; channel < channels; channel++) {
        over.buffer.copyToChannel(new Float32Array(2), channel, length)
      }
      return new WebSound(over.buffer, length)
    }
    const room = Math.max(length, ROOM_S * context.sampleRate)
    return new WebSound(context.createBuffer(channels, room, context.sampleRate), length)
  }

  /** Moves what lies between two samples of a decoded piece to its place, and gives the piece's memory back. */
  take(piece: AudioBuffer, from: number, to: number, at: number): void {
    const end = Math.min(to, from + this.length - at)
    const channels = Array.from({ length: piece.numberOfChannels }, (_, channel) =>
      piece.getChannelData(channel),
    )
    for (const [channel, samples] of channels.entries()) {
      this.buffer.copyToChannel(samples.subarray(from, end), channel, at)
    }
    free(channels.map(({ buffer }) => buffer))
  }

  private hasRoom(channels: number, length: number): boolean {
    return this.users === 0 && this.buffer.numberOfChannels === channels && this.buffer.length >= length
  }
}

/** Some browsers keep what has played to themselves, and copy all of it before anything is written. */
function staysInPlace(context: BaseAudioContext): boolean {
  const buffer = context.createBuffer(1, 1, context.sampleRate)
  const samples = buffer.getChannelData(0)
  const source = context.createBufferSource()
  source.buffer = buffer
  source.start()
  return samples.length > 0
}

let nowhere: MessagePort | null = null

function openNowhere(): MessagePort {
  const { port1, port2 } = new MessageChannel()
  port2.close()
  return port1
}

/** Hands memory over to nobody, and so back at once. The browser would collect many pieces in one go, for several frames. */
function free(memory: ArrayBuffer[]): void {
  nowhere ??= openNowhere()
  nowhere.postMessage(null, memory)
}
