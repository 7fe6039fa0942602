import { clock } from '@/platform/clock'
import { files } from '@/platform/files'
import { mp3Frames } from '@/platform/mp3'
import { mp4Of } from './mp4'
import type { LockScreenText, OwnChange, StreamPlayer } from './types'

export type { OwnChange, StreamPlayer } from './types'

const SEEK_STEP_S = 10
/** After a start, time runs this far and then waits for the sound. */
const RUNS_AHEAD_S = 0.03
const FRAME_MS = 16
/** A file that is at hand answers long before. */
const PATIENCE_MS = 3000
/** A length that was read from a file is not exact. */
const EARLY_S = 2

/** Firefox knows the second name only. */
const playsMp4 = (element: HTMLAudioElement) =>
  ['mp4a.6B', 'mp3'].some(name => element.canPlayType(`audio/mp4; codecs="${name}"`) !== '')

/** Firefox reads a file that is put together from parts as a stream, and seeks only in what has been read of it. */
const seekable = async (file: Blob) =>
  navigator.userAgent.includes('Firefox') ? new Blob([await file.arrayBuffer()], { type: file.type }) : file

/** Another server's file plays while it arrives; everything else is at hand and is made exact. */
async function open(uri: string, element: HTMLAudioElement) {
  const isRemote = /^https?:/.test(uri) && !uri.startsWith(location.origin)
  const remote = { url: uri, silence: 0 }
  // Safari fails now and then with a file that it plays the next time.
  if (isRemote) return { sources: [remote, remote], release() {}, preload: 'auto' } as const
  const file = await files.blob(uri)
  const frames = playsMp4(element) ? await mp3Frames(file) : null
  const plain = { url: URL.createObjectURL(file), silence: 0 }
  const mp4 = frames && (await seekable(mp4Of(file, frames)))
  const packed = mp4 && { url: URL.createObjectURL(mp4), silence: frames.silence }
  const release = () => {
    URL.revokeObjectURL(plain.url)
    if (packed) URL.revokeObjectURL(packed.url)
  }
  // Reading further ahead than the first sound needs would delay it.
  const preload = 'metadata'
  return { sources: packed ? [packed, packed, plain] : [plain, plain], release, preload } as const
}

class WebPlayer implements StreamPlayer {
  private readonly element = new Audio()
  private loads = 0
  private stopWaiting = () => {}
  private releaseUrl = () => {}
  /** Seconds before the music begins. */
  private silence = 0
  private listener: (change: OwnChange) => void = () => {}
  /** What the app asked for: a change to anything else came from outside. */
  private isWanted = false
  /** Where it stood when an error has ended it. */
  private brokenAt: number | null = null
  /** As the file said when it was opened. */
  private length = 0
  /** Where the sound was over last. */
  private endedAt = Number.NEGATIVE_INFINITY
  private reopening: Promise<void> | null = null

  constructor() {
    const { element } = this
    element.addEventListener('play', () => this.tell('playing', true))
    element.addEventListener('pause', () => !element.ended && this.tell('paused', false))
    // Its output may go away, or the connection to another server's file.
    element.addEventListener('error', () => {
      if (!this.isWanted || this.brokenAt !== null) return
      this.brokenAt = this.position()
      this.pause()
      this.listener('paused')
    })
    element.addEventListener('ended', () => {
      const isLate = this.isWanted ? !element.paused : !element.ended
      if (isLate) return // it has been moved, and plays on or rests there
      const seconds = this.position()
      const isOver = seconds > this.length - EARLY_S || Math.abs(seconds - this.endedAt) < EARLY_S
      this.endedAt = seconds
      if (!isOver) return void this.goOnFrom(seconds)
      this.isWanted = false
      this.listener('ended')
    })
  }

  async load(uri: string, loop: boolean): Promise<void> {
    this.unload()
    const load = this.loads
    const file = await open(uri, this.element)
    if (load !== this.loads) return file.release()
    this.releaseUrl = file.release
    this.element.loop = loop
    this.element.preload = file.preload
    for (const { url, silence } of file.sources) {
      this.silence = silence
      const canPlay = await this.takes(url)
      if (canPlay || load !== this.loads) return
    }
    throw new Error('This sound cannot be played')
  }

  unload(): void {
    this.loads++
    this.brokenAt = null
    this.endedAt = Number.NEGATIVE_INFINITY
    this.stopWaiting()
    this.pause()
    this.element.removeAttribute('src')
    this.element.load()
    this.releaseUrl()
    this.releaseUrl = () => {}
  }

  position = () => this.brokenAt ?? Math.max(0, this.element.currentTime - this.silence)
  duration = () => (Number.isFinite(this.element.duration) ? this.element.duration - this.silence : 0)
  isPlaying = () => !this.element.paused

  async play(): Promise<boolean> {
    this.isWanted = true
    try {
      if (this.element.error) this.brokenAt ??= this.position() // it broke off while it was paused
      if (this.brokenAt !== null) {
        await this.openAnew().catch(error => {
          if (this.isWanted) throw error
        })
      }
      if (!this.isWanted) return true // paused before it was there
      await this.element.play()
      return true
    } catch (error) {
      this.isWanted = false
      if ((error as DOMException).name === 'NotAllowedError') return false
      const isPaused = (error as DOMException).name === 'AbortError' && !this.element.error
      if (isPaused) return true // before it had begun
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
    const { element } = this
    if (this.brokenAt !== null) this.brokenAt = seconds
    const hadEnded = element.ended
    element.currentTime = seconds + this.silence
    // Nobody has been told of that end. If the browser refuses, its "pause" still counts.
    if (hadEnded && !element.ended && this.isWanted) element.play().catch(() => {})
  }

  setVolume(volume: number): void {
    this.element.volume = volume
    this.element.muted = volume === 0 // an iPhone leaves all other volumes to its own keys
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
    this.answerKeys(null)
    mediaSession.setActionHandler('seekbackward', step(-1))
    mediaSession.setActionHandler('seekforward', step(1))
  }

  /** Left to itself, the browser would play this beat over the game. */
  giveWay(): void {
    this.hideFromLockScreen()
    this.answerKeys(() => this.listener('playing'))
  }

  accompany(): void {} // browsers tell every press

  hideFromLockScreen(): void {
    const { mediaSession } = navigator
    if (!mediaSession) return
    mediaSession.metadata = null
    mediaSession.setActionHandler('seekbackward', null)
    mediaSession.setActionHandler('seekforward', null)
  }

  onOwnChange(listener: (change: OwnChange) => void): void {
    this.listener = listener
  }

  private answerKeys(answer: (() => void) | null) {
    navigator.mediaSession?.setActionHandler('play', answer)
    navigator.mediaSession?.setActionHandler('pause', answer)
  }

  /** Safari now and then takes a file for over that has only begun. */
  private async goOnFrom(seconds: number) {
    this.brokenAt = seconds
    const { loads } = this
    const isPlaying = await this.play().catch(() => false)
    if (!isPlaying && loads === this.loads) this.listener('paused')
  }

  /** After an error the element does nothing more with what it has. */
  private openAnew(): Promise<void> {
    const run = async () => {
      const load = this.loads
      const canPlay = await this.takes(this.element.src)
      if (load !== this.loads) return
      if (!canPlay) throw new Error('This sound cannot be played')
      const seconds = this.brokenAt ?? 0
      this.brokenAt = null
      await this.seekTo(seconds)
    }
    this.reopening ??= run().finally(() => {
      this.reopening = null
    })
    return this.reopening
  }

  private takes(url: string): Promise<boolean> {
    const { element } = this
    return new Promise(resolve => {
      let cancel = () => {}
      const answer = (canPlay: boolean) => () => {
        cancel()
        this.length = this.duration()
        resolve(canPlay)
      }
      this.stopWaiting = answer(false)
      element.onloadedmetadata = answer(true)
      element.onerror = answer(false)
      const set = (patienceMs: number) => {
        element.src = url
        // Now and then Safari's element says nothing at all.
        if (url.startsWith('blob:')) cancel = clock.after(patienceMs, () => set(2 * patienceMs))
      }
      set(PATIENCE_MS)
    })
  }

  /** A page that is held up hears of it late, when the opposite may be true. */
  private tell(change: 'playing' | 'paused', isPlaying: boolean) {
    if (this.isWanted === isPlaying || this.element.paused === isPlaying) return
    this.isWanted = isPlaying
    this.listener(change)
  }
}

export const streamPlayer: StreamPlayer = new WebPlayer()
