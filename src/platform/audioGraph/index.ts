import { File } from 'expo-file-system'
import { type AudioBuffer, AudioContext } from 'react-native-audio-api'
import { clock } from '@/platform/clock'
import { encoderNotes, NOTES_BYTES, startOfSound, TITLE_BYTES } from '@/platform/mp3'
import { steadyTime } from './steadyTime'
import type { AudioGraph, DecodedSound } from './types'

export type { AudioGraph, DecodedSound, RunningSound } from './types'

const LEAD_S = 0.02

interface PhoneSound extends DecodedSound {
  buffer: AudioBuffer
  silence: number
}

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

export function openAudioGraph(): AudioGraph {
  const context = new AudioContext()
  const gain = context.createGain()
  gain.connect(context.destination)

  const heardTime = steadyTime(
    () => context.currentTime,
    () => clock.monotonicMs() / 1000,
  )

  return {
    // The device does not tell its own delay: the player's calibration makes up for it.
    now: () => (context.state === 'running' ? heardTime() : context.currentTime),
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
      source.loopEnd = buffer.duration // without it the start of the loop is ignored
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
