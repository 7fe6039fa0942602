// react-native-audio-api as its C++ sources have it: a source keeps a copy of its sound until that has run out.
import { LENGTH_S } from './expoAudio'
import { system } from './system'

interface Interruption {
  type: 'began' | 'ended'
  shouldResume: boolean
}

const BUFFER_S = 0.02

export const output = {
  /** Copies of whole sounds that are held in memory. */
  copies: 0,
  contexts: [] as AudioContext[],
  hasFocus: false,
  devices: ['Other (2)', 'Wired Headphones'],
  interrupt: (_event: Interruption) => {},
}

/** A call comes in, or another app begins to play. */
export function takeSound() {
  output.hasFocus = false
  output.interrupt({ type: 'began', shouldResume: false })
}

export function giveSoundBack() {
  output.hasFocus = true
  output.interrupt({ type: 'ended', shouldResume: true })
}

export function pullOutHeadphones() {
  output.devices = output.devices.slice(0, 1)
}

class QueueSource {
  onBufferEnded: (() => void) | null = null
  private filled = 0
  private run = 0

  constructor(private readonly context: AudioContext) {}

  connect() {}

  enqueueBuffer() {
    this.filled++
    output.copies++
  }

  clearBuffers() {
    output.copies -= this.filled
    this.filled = 0
  }

  start(when: number, offset: number) {
    if (!this.filled) throw new Error('A source without sound')
    const run = ++this.run
    const ends = when + LENGTH_S - offset
    const watch = () => {
      if (run !== this.run) return
      if (this.context.currentTime < ends) return void system.setTimeout(watch, 50)
      this.clearBuffers()
      this.onBufferEnded?.()
    }
    watch()
    this.context.sounding = this
  }

  pause() {
    this.run++
    if (this.context.sounding === this) this.context.sounding = null
  }
}

export class AudioContext {
  state: 'suspended' | 'running' | 'closed' = 'suspended'
  sounding: QueueSource | null = null
  destination = {}
  private from = { seconds: 0, atMs: 0 }

  constructor() {
    output.contexts.push(this)
  }

  /** Tells time in steps as long as its buffers. */
  get currentTime() {
    const elapsed = this.state === 'running' ? (performance.now() - this.from.atMs) / 1000 : 0
    return Math.floor((this.from.seconds + elapsed) / BUFFER_S) * BUFFER_S
  }

  createGain = () => ({ gain: { value: 1 }, connect() {} })
  createBufferQueueSource = () => new QueueSource(this)
  decodeAudioData = async () => ({ duration: LENGTH_S })
  resume = async () => this.become('running')
  suspend = async () => this.become('suspended')
  close = async () => this.become('closed')

  private become(state: AudioContext['state']) {
    this.from = { seconds: this.currentTime, atMs: performance.now() }
    this.state = state
  }
}

export const audioApi = {
  AudioContext,
  AudioManager: {
    addSystemEventListener(_: 'interruption', listener: typeof output.interrupt) {
      output.interrupt = listener
    },
    observeAudioInterruptions(isWanted: boolean) {
      output.hasFocus = isWanted
    },
    getDevicesInfo: async () => ({ availableOutputs: output.devices.map(category => ({ category })) }),
  },
}
