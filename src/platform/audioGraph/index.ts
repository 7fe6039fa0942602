import { AudioContext } from 'react-native-audio-api'
import { clock, takeTurns } from '@/platform/clock'
import { PhoneSound } from './PhoneSound'
import { steadyTime } from './steadyTime'
import type { DecodedSound, OpenAudioGraph } from './types'

export type { AudioGraph, DecodedSound, RunningSound } from './types'

const LEAD_S = 0.02
const WATCH_MS = 1000
/** That of the beats. The phone's output converts it well where it needs another; the package does not. */
const SAMPLE_RATE = 44_100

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

export const hasAudioGraph = true

export const openAudioGraph: OpenAudioGraph = onTaken => {
  let output = openOutput(1)
  /** Those that have made a source in this output. */
  const sounds = new Set<PhoneSound>()
  let stopWatching = () => {}

  /** The device would otherwise start and rest its output in any order. */
  const inTurn = takeTurns()

  async function startOutput() {
    if (output.context.state === 'running') return
    try {
      await output.context.resume()
    } catch {
      // The system closes a resting output when headphones come or go, and it never starts again.
      const lost = output.context
      output = openOutput(output.gain.gain.value)
      for (const sound of sounds) sound.empty()
      await lost.close().catch(() => {})
      await output.context.resume()
    }
    output.heardTime = output.takeTime() // it has stood still
  }

  const giveUp = (sound: DecodedSound) => {
    ;(sound as PhoneSound).giveUp()
    sounds.delete(sound as PhoneSound)
  }

  return {
    // The device does not tell its own delay: the player's calibration makes up for it.
    now: () => (output.context.state === 'running' ? output.heardTime() : output.context.currentTime),
    async resume(sound, loop) {
      sounds.add(sound as PhoneSound)
      await inTurn(startOutput)
      await (sound as PhoneSound).prepare(() => output, loop)
      return true
    },
    suspend: () => void inTurn(() => output.context.suspend()).catch(() => {}), // it then runs on in silence
    async decode(uri, _isWanted, over) {
      if (over) giveUp(over)
      const sound = new PhoneSound(uri)
      await sound.decode(output.context)
      return sound
    },
    giveUp,
    setGain(value) {
      output.gain.gain.value = value
    },
    play(sound: DecodedSound, offset, loop, onEnded) {
      const startedAt = output.context.currentTime + LEAD_S
      const stop = (sound as PhoneSound).start(output, startedAt, offset, loop, onEnded)
      stopWatching()
      stopWatching = clock.every(WATCH_MS, () => {
        if (output.context.state !== 'running') onTaken()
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
      await inTurn(() => output.context.close())
    },
  }
}
