import { files } from '@/platform/files'
import type { LockScreenText, StreamAudio, StreamPlayer } from './types'

export type { StreamPlayer } from './types'

const SEEK_STEP_S = 10

const once = (target: EventTarget, name: string) =>
  new Promise<void>(resolve => target.addEventListener(name, () => resolve(), { once: true }))

class WebPlayer implements StreamPlayer {
  private listener: (change: 'playing' | 'paused' | 'ended') => void = () => {}
  /** What the app asked for: a change to anything else came from outside. */
  private isWanted = false

  constructor(
    private readonly element: HTMLAudioElement,
    private readonly releaseUrl: () => void,
  ) {
    element.addEventListener('play', () => this.tell('playing', true))
    element.addEventListener('pause', () => !element.ended && this.tell('paused', false))
    element.addEventListener('ended', () => {
      this.isWanted = false
      this.listener('ended')
    })
  }

  position = () => this.element.currentTime
  duration = () => (Number.isFinite(this.element.duration) ? this.element.duration : 0)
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

  pause(): void {
    this.isWanted = false
    this.element.pause()
  }

  async seekTo(seconds: number): Promise<void> {
    if (this.element.readyState === 0) await once(this.element, 'loadedmetadata')
    this.element.currentTime = seconds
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
    const step = (direction: number) => () => {
      this.element.currentTime += direction * SEEK_STEP_S
    }
    mediaSession.setActionHandler('seekbackward', step(-1))
    mediaSession.setActionHandler('seekforward', step(1))
  }

  hideFromLockScreen(): void {
    const { mediaSession } = navigator
    if (mediaSession) mediaSession.metadata = null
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

export const streamAudio: StreamAudio = {
  async create(uri, loop) {
    const { url, release } = await files.playableUrl(uri)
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
    return new WebPlayer(element, release)
  },
  async nextTouch() {
    await Promise.race([once(document, 'pointerup'), once(document, 'keydown')])
  },
}
