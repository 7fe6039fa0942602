import { File } from 'expo-file-system'
import { type AudioBuffer, AudioContext } from 'react-native-audio-api'
import { mp3LeadingSilence } from './mp3LeadingSilence'
import type { AudioGraph, DecodedSound } from './types'

export type { AudioGraph, DecodedSound, RunningSound } from './types'

const LEAD_S = 0.02
const HEADER_BYTES = 4096

interface PhoneSound extends DecodedSound {
  buffer: AudioBuffer
  silence: number
}

function leadingSilenceOf(uri: string): number {
  const file = new File(uri).open()
  try {
    return mp3LeadingSilence(file.readBytes(HEADER_BYTES))
  } finally {
    file.close()
  }
}

export function openAudioGraph(): AudioGraph {
  const context = new AudioContext()
  const gain = context.createGain()
  gain.connect(context.destination)

  return {
    isRunning: () => context.state === 'running',
    // The device does not tell its own delay: the player's calibration makes up for it.
    now: () => context.currentTime,
    async resume() {
      if (context.state !== 'running') await context.resume()
      return true
    },
    async decode(uri): Promise<PhoneSound> {
      const buffer = await context.decodeAudioData(uri)
      if (!buffer) throw new Error('This sound cannot be decoded')
      const silence = leadingSilenceOf(uri)
      return { buffer, silence, duration: buffer.duration - silence }
    },
    setGain(value) {
      gain.gain.value = value
    },
    play(sound: DecodedSound, offset, loop, onEnded) {
      const { buffer, silence } = sound as PhoneSound
      const source = context.createBufferSource()
      source.buffer = buffer
      source.loop = loop
      source.loopStart = silence
      source.connect(gain)
      source.onEnded = onEnded
      const startedAt = context.currentTime + LEAD_S
      source.start(startedAt, silence + offset)
      return {
        startedAt,
        stop() {
          source.onEnded = null
          source.stop()
          source.disconnect()
        },
      }
    },
    close: async () => void (await context.close()),
  }
}
