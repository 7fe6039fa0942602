import { File } from 'expo-file-system'
import { type AudioBuffer, type AudioBufferQueueSourceNode, AudioContext } from 'react-native-audio-api'
import { clock } from '@/platform/clock'
import { encoderNotes, NOTES_BYTES, startOfSound, TITLE_BYTES } from '@/platform/mp3'
import { steadyTime } from './steadyTime'
import type { DecodedSound, OpenAudioGraph } from './types'

export type { AudioGraph, DecodedSound, RunningSound } from './types'

const LEAD_S = 0.02
const WATCH_MS = 1000

interface PhoneSound extends DecodedSound {
  buffer: AudioBuffer
  silence: number
  /** Filling it copies the whole sound. It then starts, rests and starts again as often as it is asked to. */
  source: AudioBufferQueueSourceNode
  isFilled: boolean
  /** Only while it runs. */
  onEnded: (() => void) | null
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

function fill(sound: PhoneSound) {
  if (!sound.isFilled) sound.source.enqueueBuffer(sound.buffer)
  sound.isFilled = true
}

function empty(sound: PhoneSound) {
  sound.source.clearBuffers()
  sound.isFilled = false
}

export const openAudioGraph: OpenAudioGraph = onTaken => {
  const context = new AudioContext()
  const gain = context.createGain()
  gain.connect(context.destination)
  const heardTime = steadyTime(
    () => context.currentTime,
    () => clock.monotonicMs() / 1000,
  )

  /** Only the newest sound keeps a filled source while it rests: each takes as much memory as the sound. */
  let newest: PhoneSound | null = null
  let stopWatching = () => {}

  /** The device would otherwise start and rest its output in any order. */
  let settled: Promise<unknown> = Promise.resolve()
  function inTurn(change: () => Promise<void>): Promise<void> {
    const done = settled.then(change)
    settled = done.catch(() => {})
    return done
  }

  function begin(source: { start(when: number, offset: number): void }, offset: number, stop: () => void) {
    const startedAt = context.currentTime + LEAD_S
    source.start(startedAt, offset)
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
  }

  return {
    // The device does not tell its own delay: the player's calibration makes up for it.
    now: () => (context.state === 'running' ? heardTime() : context.currentTime),
    async resume() {
      await inTurn(async () => {
        if (context.state !== 'running') await context.resume()
      })
      return true
    },
    suspend: () => void inTurn(() => context.suspend()).catch(() => {}), // it then runs on in silence
    async decode(uri): Promise<PhoneSound> {
      const buffer = await context.decodeAudioData(uri)
      const silence = leadingSilenceOf(uri)
      const source = context.createBufferQueueSource()
      source.connect(gain)
      const duration = buffer.duration - silence
      const sound: PhoneSound = { buffer, silence, duration, source, isFilled: false, onEnded: null }
      source.onBufferEnded = () => {
        sound.isFilled = false // what has been played to its end is gone
        sound.onEnded?.()
      }
      if (newest && !newest.onEnded) empty(newest)
      newest = sound
      fill(sound)
      return sound
    },
    setGain(value) {
      gain.gain.value = value
    },
    play(decoded: DecodedSound, offset, loop, onEnded) {
      const sound = decoded as PhoneSound
      if (loop) {
        const source = context.createBufferSource()
        source.buffer = sound.buffer
        source.loop = true
        source.loopStart = sound.silence
        source.loopEnd = sound.buffer.duration // without it the start of the loop is ignored
        source.connect(gain)
        // It is freed once it has come to its end, and a source that is disconnected never does.
        return begin(source, sound.silence + offset, () => source.stop())
      }
      fill(sound)
      sound.onEnded = onEnded
      return begin(sound.source, sound.silence + offset, () => {
        sound.onEnded = null
        sound.source.pause()
      })
    },
    async close() {
      stopWatching()
      if (newest) empty(newest)
      await inTurn(() => context.close())
    },
  }
}
