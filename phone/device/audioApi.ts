// react-native-audio-api as its C++ sources have it: what it holds in memory, when it lets go, and how it fails.
import { LENGTH_S } from './expoAudio'
import { system } from './system'

const { setFlagsFromString } = jest.requireActual('node:v8')
const { runInNewContext } = jest.requireActual('node:vm')

interface Interruption {
  type: 'began' | 'ended'
  shouldResume: boolean
}
type Listener = (told: { isLastBufferInQueue: boolean }) => void

const BUFFER_S = 0.02
const DECODING_MS = 300
const ANSWER_MS = 5

/** Everything that takes as much memory as a whole decoded beat. */
const sounds = new Set<WeakRef<Sound>>()
class Sound {
  readonly duration = LENGTH_S
  constructor() {
    sounds.add(new WeakRef(this))
  }
}

/** The package keeps every listener, and all that it refers to, until its source has gone or gives it up. */
const listeners = new Map<number, Listener>()
const gone = new FinalizationRegistry<number>(id => listeners.delete(id))
let sources = 0

export const output = {
  contexts: [] as AudioContext[],
  hasFocus: false,
  devices: ['Other (2)', 'Wired Headphones'],
  interrupt: (_event: Interruption) => {},
}

const answer = () => new Promise<void>(resolve => system.setTimeout(resolve, ANSWER_MS))

function collectGarbage() {
  setFlagsFromString('--expose-gc')
  runInNewContext('gc')()
}

/** How many beats the phone holds, decoded, once it has cleared up. */
export async function soundsHeld() {
  output.contexts = output.contexts.slice(-1)
  for (let round = 0; round < 3; round++) {
    await new Promise<void>(resolve => void setImmediate(resolve))
    collectGarbage()
  }
  for (const sound of sounds) if (!sound.deref()) sounds.delete(sound)
  return sounds.size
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

/** Some phones close an output that rests while its device goes, and the package never opens it again. */
export function changeHeadphones() {
  for (const context of output.contexts) if (context.state === 'suspended') context.isLost = true
}

/** On others they tell the package, which opens it anew and lets it run, even if it had rested. */
export function changeToldHeadphones() {
  for (const context of output.contexts) context.runAnew()
}

class QueueSource {
  private readonly id = ++sources
  private sounds: Sound[] = []
  private run = 0
  private from = { when: 0, offset: 0 }

  constructor(readonly context: AudioContext) {
    gone.register(this, this.id)
  }

  connect() {}

  /** In seconds: the place in the sound that is being played. */
  get place() {
    return this.from.offset + this.context.currentTime - this.from.when
  }

  set onBufferEnded(listener: Listener | null) {
    if (listener) listeners.set(this.id, listener)
    else listeners.delete(this.id)
  }

  enqueueBuffer(_: Sound) {
    this.sounds.push(new Sound())
  }

  clearBuffers() {
    this.context.giveUp(this.sounds)
    this.sounds = []
  }

  start(when: number, offset: number) {
    if (this.sounds.length === 0) throw new Error('A source without sound')
    const run = ++this.run
    this.from = { when, offset }
    const ends = when + LENGTH_S - offset
    const watch = () => {
      if (run !== this.run) return
      if (this.context.currentTime < ends) return void system.setTimeout(watch, 50)
      this.clearBuffers()
      listeners.get(this.id)?.({ isLastBufferInQueue: true })
    }
    watch()
    this.context.sounding = this
  }

  pause() {
    this.run++
    if (this.context.sounding === this) this.context.sounding = null
  }
}

class LoopSource {
  buffer: Sound | null = null
  loop = false
  loopStart = 0
  loopEnd = 0
  constructor(private readonly context: AudioContext) {}
  connect() {}
  start() {
    this.context.sounding = this
  }
  stop() {
    if (this.context.sounding === this) this.context.sounding = null
  }
}

export class AudioContext {
  state: 'suspended' | 'running' | 'closed' = 'suspended'
  sounding: QueueSource | LoopSource | null = null
  destination = {}
  isLost = false
  runs = false
  private from = { seconds: 0, atMs: 0 }
  /** Only an output that runs, or closes, frees them. */
  private givenUp: Sound[] = []

  constructor() {
    output.contexts.push(this)
  }

  /** Tells time in steps as long as its buffers. */
  get currentTime() {
    const elapsed = this.runs ? (performance.now() - this.from.atMs) / 1000 : 0
    return Math.floor((this.from.seconds + elapsed) / BUFFER_S) * BUFFER_S
  }

  createGain = () => ({ gain: { value: 1 }, connect() {} })
  createBufferQueueSource = () => new QueueSource(this)
  createBufferSource = () => new LoopSource(this)

  async resume() {
    await answer()
    if (this.isLost || this.state === 'closed') throw new Error('Failed to resume audio context.')
    this.become('running')
  }

  async suspend() {
    await answer()
    if (this.state === 'closed') throw new Error('Failed to suspend audio context.')
    if (this.state === 'running') this.become('suspended')
  }

  async close() {
    await answer()
    this.become('closed')
  }

  runAnew() {
    if (this.state === 'closed') return
    this.from = { seconds: this.currentTime, atMs: performance.now() }
    this.runs = true
  }

  giveUp(sounds: Sound[]) {
    if (this.state !== 'running') this.givenUp.push(...sounds)
  }

  private become(state: AudioContext['state']) {
    this.from = { seconds: this.currentTime, atMs: performance.now() }
    this.state = state
    this.runs = state === 'running'
    if (state !== 'suspended') this.givenUp = []
  }
}

export const audioApi = {
  AudioContext,
  async decodeAudioData() {
    await new Promise(resolve => system.setTimeout(resolve, DECODING_MS))
    return new Sound()
  },
  AudioManager: {
    addSystemEventListener(_: 'interruption', listener: typeof output.interrupt) {
      output.interrupt = listener
    },
    observeAudioInterruptions(isWanted: boolean) {
      output.hasFocus = isWanted
    },
    getDevicesInfo: async () => {
      await answer()
      return { availableOutputs: output.devices.map(category => ({ category })) }
    },
  },
}
