export interface LockScreenText {
  title: string | null
  artist: string | null
  artworkUrl: string | null
}

/** What the player does by itself: media keys, another app, the end of the file. */
export type OwnChange = 'playing' | 'paused' | 'ended'

/**
 * The device's one player for files that it reads as it goes. It is kept from beat to beat: the system lets a
 * player go on in the background, but none begin there. Times are in seconds.
 */
export interface StreamPlayer {
  /** Rests at the start of this file. Of several loads the last one counts; rejects when it cannot be played. */
  load(uri: string, loop: boolean): Promise<void>
  unload(): void
  /** What is heard now. */
  position(): number
  /** 0 until it is known. */
  duration(): number
  isPlaying(): boolean
  /** Answers false when the browser wants a touch first. */
  play(): Promise<boolean>
  /** Resolves when the sound that was started has reached the ear, or has been stopped. */
  untilHeard(): Promise<void>
  pause(): void
  seekTo(seconds: number): Promise<void>
  setVolume(volume: number): void
  /** Also replaces the text that stands there. */
  showOnLockScreen(text: LockScreenText): void
  hideFromLockScreen(): void
  /** Silent while a game sounds. The headphones' button would otherwise start another app's music. */
  giveWay(): void
  /**
   * Beside a game: a headset says "pause" only to what plays, so it runs along with the game, under the name of what
   * sounds there, and is not heard. Null when the game rests.
   */
  accompany(sounding: LockScreenText | null): void
  onOwnChange(listener: (change: OwnChange) => void): void
}
