import { AudioContext } from 'react-native-audio-api'
import { clock, takeTurns } from '@/platform/clock'
import { PhoneSound, SAMPLE_RATE } from './PhoneSound'
import { steadyTime } from './steadyTime'
import type { DecodedSound, OpenAudioGraph } from './types'

export type { AudioGraph, DecodedSound, RunningSound } from './types'

const LEAD_S = 0.02
const WATCH_MS = 1000

function openOutput(volume: number) {
  const context = new AudioContext({ sampleRate: SAMPLE_RATE })
  const gain = context.createGain()
  gain.gain.value = volume
  gain.connect(context.destination)
  const takeTime = () =>
    steadyTime(
      () => context.currentTime,
      () => clock.monotonicMs() / 1000,
    )
  return { context, gain, takeTime, heardTime: takeTime() }
}

export const hasAudioGraph = () => true

export const openAudioGraph: OpenAudioGraph = onTaken => {
  let volume = 1
  /** Opened for the first sound: headphones that come or go before it would take it away. */
  let output: ReturnType<typeof openOutput> | null = null
  /** On the output's own clock. */
  let restedAt = 0
  /** Those that have made a source in this output. */
  const sounds = new Set<PhoneSound>()
  let stopWatching = () => {}

  /** The device would otherwise start and rest its output in any order. */
  const inTurn = takeTurns()

  function inUse() {
    output ??= openOutput(volume)
    return output
  }

  async function startOutput() {
    const { context } = inUse()
    if (context.state === 'running') return
    try {
      await context.resume()
    } catch {
      // Some phones close a resting output when headphones come or go, and it never starts again.
      output = null
      for (const sound of sounds) sound.empty()
      await context.close().catch(() => {})
      await inUse().context.resume()
    }
    inUse().heardTime = inUse().takeTime() // it has stood still
  }

  /** Left alone, it runs on in silence. */
  async function restOutput() {
    if (!output) return
    const { context } = output
    // On others it then runs again by itself, and the package stops only an output that it has started.
    if (context.state === 'suspended' && context.currentTime > restedAt) await context.resume()
    await context.suspend()
    restedAt = context.currentTime
  }

  const giveUp = (sound: DecodedSound) => {
    ;(sound as PhoneSound).giveUp()
    sounds.delete(sound as PhoneSound)
  }

  return {
    // The device does not tell its own delay: the player's calibration makes up for it.
    now() {
      if (!output) return 0
      return output.context.state === 'running' ? output.heardTime() : output.context.currentTime
    },
    async resume(sound, loop) {
      sounds.add(sound as PhoneSound)
      await inTurn(startOutput)
      await (sound as PhoneSound).prepare(inUse, loop)
      return true
    },
    suspend: () => void inTurn(restOutput).catch(() => {}), // one that is closed or lost rests already
    async decode(uri, _isWanted, over) {
      if (over) giveUp(over)
      const sound = new PhoneSound(uri)
      await sound.decode()
      return sound
    },
    giveUp,
    setGain(value) {
      volume = value
      if (output) output.gain.gain.value = value
    },
    play(sound: DecodedSound, offset, loop, onEnded) {
      const { context, gain } = inUse()
      const startedAt = context.currentTime + LEAD_S
      const stop = (sound as PhoneSound).start({ context, gain }, startedAt, offset, loop, onEnded)
      stopWatching()
      stopWatching = clock.every(WATCH_MS, () => {
        if (context.state !== 'running') onTaken()
      })
      return {
        startedAt,
        stop() {
          stopWatching()
          stop()
        },
      }
    },
    async close() {
      stopWatching()
      for (const sound of sounds) sound.giveUp()
      await inTurn(async () => output?.context.close())
    },
  }
}
