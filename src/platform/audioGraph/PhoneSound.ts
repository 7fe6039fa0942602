import { File } from 'expo-file-system'
import {
  type AudioBuffer,
  type AudioBufferQueueSourceNode,
  type AudioContext,
  decodeAudioData,
  type GainNode,
} from 'react-native-audio-api'
import { encoderNotes, NOTES_BYTES, startOfSound, TITLE_BYTES } from '@/platform/mp3'
import type { DecodedSound } from './types'

interface Output {
  context: AudioContext
  gain: GainNode
}

/** That of the beats. The phone's output converts it well where it needs another; the package does not. */
export const SAMPLE_RATE = 44_100

/** A beat takes some 80 MB, of which the engine knows nothing: left alone it lets several pile up. */
const collectGarbage = () => (globalThis as { gc?: () => void }).gc?.()

/** The device decodes the encoder's notes as if they were music, and keeps the silence after them. */
function leadingSilenceOf(uri: string): number {
  const file = new File(uri).open()
  try {
    file.offset = startOfSound(file.readBytes(TITLE_BYTES))
    const notes = encoderNotes(file.readBytes(NOTES_BYTES))
    return notes ? notes.seconds + notes.silence : 0
  } finally {
    file.close()
  }
}

/**
 * A decoded file, which the phone holds once: until it is first played as a buffer, and from then on as the copy
 * that its source makes. When both are gone, the next start decodes it again.
 */
export class PhoneSound implements DecodedSound {
  duration = 0
  private silence = 0
  private buffer: AudioBuffer | null = null
  private source: AudioBufferQueueSourceNode | null = null
  private preparing: Promise<void> | null = null
  private isGivenUp = false
  private onEnded = () => {}

  constructor(private readonly uri: string) {}

  async decode(): Promise<void> {
    collectGarbage()
    this.buffer = await decodeAudioData(this.uri, SAMPLE_RATE)
    this.silence = leadingSilenceOf(this.uri)
    this.duration = this.buffer.duration - this.silence
  }

  /** Makes it ready to start at once, as often as it is asked to. */
  async prepare(inUse: () => Output, loop: boolean): Promise<void> {
    this.preparing ??= this.fill(inUse, loop).finally(() => {
      this.preparing = null
    })
    await this.preparing
  }

  /** Answers how to stop it. */
  start({ context, gain }: Output, when: number, offset: number, loop: boolean, onEnded: () => void) {
    if (loop) {
      const source = context.createBufferSource()
      source.buffer = this.buffer
      source.loop = true
      source.loopStart = this.silence
      source.loopEnd = this.silence + this.duration // without it the start of the loop is ignored
      source.connect(gain)
      source.start(when, this.silence + offset)
      // It is freed once it has come to its end, and a source that is disconnected never does.
      return () => source.stop()
    }
    const { source } = this
    if (!source) throw new Error('The sound is not ready')
    this.onEnded = onEnded
    source.start(when, this.silence + offset)
    return () => {
      this.onEnded = () => {}
      source.pause()
    }
  }

  /** For good: a start that is under way comes too late. */
  giveUp(): void {
    this.isGivenUp = true
    this.empty()
  }

  empty(): void {
    if (this.source) {
      this.source.onBufferEnded = null // the package keeps it, and all that it refers to
      this.source.clearBuffers()
    }
    this.source = null
    this.buffer = null
  }

  private async fill(inUse: () => Output, loop: boolean): Promise<void> {
    if (this.isGivenUp || (this.source && !loop)) return
    if (!this.buffer) await this.decode()
    if (this.isGivenUp) this.buffer = null
    if (!this.buffer || loop) return
    const { context, gain } = inUse() // another one by now, if the headphones have changed meanwhile
    const source = context.createBufferQueueSource()
    source.onBufferEnded = () => {
      this.empty() // what has been played to its end is gone
      this.onEnded()
    }
    source.connect(gain)
    source.enqueueBuffer(this.buffer)
    this.source = source
    this.buffer = null
    collectGarbage()
  }
}
