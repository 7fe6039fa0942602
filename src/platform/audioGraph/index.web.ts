import { files } from '@/platform/files'
import type { AudioGraph, DecodedSound } from './types'

export type { AudioGraph, DecodedSound, RunningSound } from './types'

/** Without a touch the browser never answers. */
const RESUME_LIMIT_MS = 250
/** Far enough ahead for the sound to begin when it should. */
const LEAD_S = 0.02

export function openAudioGraph(): AudioGraph {
  // Long buffers: a busy device plays on without gaps, and the delay is known.
  const context = new AudioContext({ latencyHint: 'playback' })
  const gain = context.createGain()
  gain.connect(context.destination)

  let latest = 0

  /** The context's own time runs ahead of the ear by the length of the output's buffers. */
  function now(): number {
    const { contextTime = 0, performanceTime = 0 } = context.getOutputTimestamp()
    if (!contextTime || context.state !== 'running') return context.currentTime
    const heard = contextTime + (performance.now() - performanceTime) / 1000
    // A busy device corrects its clock now and then, and time must not run backwards.
    latest = Math.max(latest, Math.min(heard, context.currentTime))
    return latest
  }

  return {
    now,
    async resume() {
      if (context.state === 'running') return true
      const limit = new Promise(resolve => setTimeout(resolve, RESUME_LIMIT_MS))
      await Promise.race([context.resume(), limit])
      return (context.state as AudioContextState) === 'running'
    },
    decode: async uri => context.decodeAudioData(await files.bytes(uri)),
    setGain(value) {
      gain.gain.value = value
    },
    play(sound: DecodedSound, offset, loop, onEnded) {
      const source = context.createBufferSource()
      source.buffer = sound as AudioBuffer
      source.loop = loop
      source.connect(gain)
      source.onended = onEnded
      const startedAt = context.currentTime + LEAD_S
      source.start(startedAt, offset)
      return {
        startedAt,
        stop() {
          source.onended = null
          source.stop()
          source.disconnect()
        },
      }
    },
    close: () => context.close(),
  }
}
