import { clock } from '@/platform/clock'
import { files } from '@/platform/files'
import { mp3Frames } from '@/platform/mp3'
import { mp4Of } from './mp4'
import type { LockScreenText, StreamAudio, StreamPlayer } from './types'

export type { StreamPlayer } from './types'

const SEEK_STEP_S = 10
/** After a start, time runs this far and then waits for the sound. */
const RUNS_AHEAD_S = 0.03
const FRAME_MS = 16

const once = (target: EventTarget, name: string) =>
  new Promise<void>(resolve => target.addEventListener(name, () => resolve(), { once: true }))

class WebPlayer implements StreamPlayer {
  private listener: (change: 'playing' | 'paused' | 'ended') => void = () => {}
  /** What the app asked for: a change to anything else came from outside. */
  private isWanted = false

  constructor(
    private readonly element: HTMLAudioElement,
    private readonly releaseUrl: () => void,
    /** Seconds before the music begins. */
    private readonly silence: number,
  ) {
    element.addEventListener('play', () => this.tell('playing', true))
    element.addEventListener('pause', () => !element.ended && this.tell('paused', false))
    element.addEventListener('ended', () => {
      this.isWanted = false
      this.listener('ended')
    })
  }

  position = () => Math.max(0, this.element.currentTime - this.silence)
  duration = () => (Number.isFinite(this.element.duration) ? this.element.duration - this.silence : 0)
  isPlaying = () => !this.element.paused

  async play(): Promise<boolean> {
    this.isWanted = true
    try {
      await this.element.play()
      return true
    } catch (error) {
      this.isWanted = false
      if ((error as DOMException).name === 'NotAllowedError') return false
      if ((error as DOMException).name === 'AbortError') return true // paused before it had begun
      throw error
    }
  }

  async untilHeard(): Promise<void> {
    const from = this.element.currentTime
    while (!this.element.paused && Math.abs(this.element.currentTime - from) < RUNS_AHEAD_S) {
      await clock.sleep(FRAME_MS)
    }
  }

  pause(): void {
    this.isWanted = false
    this.element.pause()
  }

  async seekTo(seconds: number): Promise<void> {
    if (this.element.readyState === 0) await once(this.element, 'loadedmetadata')
    this.element.currentTime = seconds + this.silence
  }

  setVolume(volume: number): void {
    this.element.volume = volume
  }

  showOnLockScreen({ title, artist, artworkUrl }: LockScreenText): void {
    const { mediaSession } = navigator
    if (!mediaSession) return
    mediaSession.metadata = new MediaMetadata({
      title: title ?? '',
      artist: artist ?? '',
      artwork: artworkUrl ? [{ src: artworkUrl }] : [],
    })
    const step = (direction: number) => () =>
      void this.seekTo(Math.max(0, this.position() + direction * SEEK_STEP_S))
    mediaSession.setActionHandler('seekbackward', step(-1))
    mediaSession.setActionHandler('seekforward', step(1))
  }

  hideFromLockScreen(): void {
    const { mediaSession } = navigator
    if (!mediaSession) return
    mediaSession.metadata = null
    mediaSession.setActionHandler('seekbackward', null)
    mediaSession.setActionHandler('seekforward', null)
  }

  onOwnChange(listener: (change: 'playing' | 'paused' | 'ended') => void): void {
    this.listener = listener
  }

  release(): void {
    this.listener = () => {}
    this.element.pause()
    this.element.removeAttribute('src')
    this.element.load()
    this.releaseUrl()
  }

  private tell(change: 'playing' | 'paused', isPlaying: boolean) {
    if (this.isWanted === isPlaying) return
    this.isWanted = isPlaying
    this.listener(change)
  }
}

const playsMp4 = () => new Audio().canPlayType('audio/mp4; codecs="mp4a.6B"') !== ''

/** Another server's file plays while it arrives; everything else is at hand and is made exact. */
async function open(uri: string) {
  const isRemote = /^https?:/.test(uri) && !uri.startsWith(location.origin)
  const frames = isRemote || !playsMp4() ? null : mp3Frames(await files.bytes(uri))
  if (!frames) return { ...(await files.playableUrl(uri)), silence: 0 }
  const url = URL.createObjectURL(mp4Of(frames))
  return { url, release: () => URL.revokeObjectURL(url), silence: frames.silence }
}

export const streamAudio: StreamAudio = {
  async create(uri, loop) {
    const { url, release, silence } = await open(uri)
    const element = new Audio(url)
    element.loop = loop
    element.preload = 'auto'
    await Promise.race([
      once(element, 'loadedmetadata'),
      once(element, 'error').then(() => {
        release()
        throw new Error('This sound cannot be played')
      }),
    ])
    return new WebPlayer(element, release, silence)
  },
}
