import { clock } from '@/platform/clock'
import { files } from '@/platform/files'
import { decodeSound, SilentDecoder } from './decodeSound'
import { heardTime } from './heardTime'
import type { DecodedSound, OpenAudioGraph } from './types'
import type { WebSound } from './WebSound'

export type { AudioGraph, DecodedSound, RunningSound } from './types'

/** Without a touch the browser never answers. */
const TOUCH_LIMIT_MS = 250
/** After one it does, but headphones may have to wake up first. */
const DEVICE_LIMIT_MS = 5000
/** Waking the output takes a moment, which a short pause must not cost. */
const REST_AFTER_MS = 3000
/** Far enough ahead for the sound to begin when it should. */
const LEAD_S = 0.02

/** A wave that is cut is heard as a click. */
const FADE_S = 0.008

const isTouched = () => navigator.userActivation?.hasBeenActive ?? false

/** Safari has none in its Lockdown Mode. */
let isThere = 'AudioContext' in globalThis

export const hasAudioGraph = () => isThere

function openContext(): AudioContext {
  try {
    // Long buffers: a busy device plays on without gaps, and the delay is known.
    return new AudioContext({ latencyHint: 'playback' })
  } catch (error) {
    isThere = false
    throw error
  }
}

export const openAudioGraph: OpenAudioGraph = onTaken => {
  const context = openContext()
  const gain = context.createGain()
  gain.connect(context.destination)
  const running = new Set<AudioBufferSourceNode>()
  context.onstatechange = () => {
    if (running.size > 0 && context.state !== 'running') onTaken()
  }

  // Safari starts a context only within a touch, and from then on whenever it is wanted. A game starts a while
  // after its button was pressed, so the press itself makes the context ready.
  let isWanted = false
  let starts = 0
  const rest = () => (isWanted ? undefined : context.suspend().catch(() => {})) // it may be closed by then
  if (isTouched()) void rest() // it has begun by itself, and sounds are decoded long before one plays
  let readying: Promise<unknown> = Promise.resolve()
  const readyAtTouch = () => {
    window.removeEventListener('click', readyAtTouch, true)
    const ready = context.resume().then(rest, () => {}) // whoever wants sound later hears of it
    readying = Promise.race([ready, clock.sleep(DEVICE_LIMIT_MS)])
  }
  window.addEventListener('click', readyAtTouch, true)

  return {
    now: heardTime(context),
    async resume() {
      const start = ++starts
      isWanted = true
      const limitMs = isTouched() ? DEVICE_LIMIT_MS : TOUCH_LIMIT_MS
      const ready = readying.then(() => context.resume())
      await Promise.race([ready, clock.sleep(limitMs)])
      if (context.state === 'running') return true
      if (start === starts) isWanted = false // else the next start still waits
      ready.then(rest, () => {}) // a device that comes too late would run on without a sound
      if (isTouched()) throw new Error('The device gives no sound')
      return false
    },
    suspend() {
      isWanted = false
      // An iPhone stops the timers of a page that is away, and other apps would have no sound until then.
      clock.after(document.hidden ? 0 : REST_AFTER_MS, () => void rest())
    },
    async decode(uri, isWanted, over) {
      const watch = { isPlaying: () => running.size > 0, isWanted }
      try {
        return await decodeSound(context, await files.blob(uri), watch, over as WebSound | undefined)
      } catch (error) {
        if (error instanceof SilentDecoder) isThere = false
        throw error
      }
    },
    giveUp() {}, // the browser sees for itself what is still in use
    setGain(value) {
      gain.gain.value = value
    },
    play(decoded: DecodedSound, offset, loop, onEnded) {
      const sound = decoded as WebSound
      const source = context.createBufferSource()
      source.buffer = sound.buffer
      source.loop = loop
      source.loopEnd = sound.duration
      sound.users++
      source.addEventListener('ended', () => sound.users--)
      const fader = context.createGain()
      source.connect(fader).connect(gain)
      source.onended = () => {
        running.delete(source)
        onEnded()
      }
      const startedAt = context.currentTime + LEAD_S
      if (offset > 0) {
        fader.gain.setValueAtTime(0, startedAt)
        fader.gain.linearRampToValueAtTime(1, startedAt + FADE_S)
      }
      if (loop) source.start(startedAt, offset)
      else source.start(startedAt, offset, sound.duration - offset)
      running.add(source)
      return {
        startedAt,
        stop() {
          running.delete(source)
          source.onended = () => fader.disconnect()
          const now = context.currentTime
          if (now < startedAt) return source.stop()
          // After a jump the new place fades in meanwhile.
          const from = Math.max(now + LEAD_S, startedAt + FADE_S)
          fader.gain.setValueAtTime(1, from)
          fader.gain.linearRampToValueAtTime(0, from + FADE_S)
          source.stop(from + FADE_S)
        },
      }
    },
    close() {
      window.removeEventListener('click', readyAtTouch, true)
      return context.close()
    },
  }
}
