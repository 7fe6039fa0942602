export interface LockScreenText {
  title: string | null
  artist: string | null
  artworkUrl: string | null
}

/** Plays one file from the device or the network. Times are in seconds. */
export interface StreamPlayer {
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
  showOnLockScreen(text: LockScreenText): void
  hideFromLockScreen(): void
  /** Told when the player starts, stops or ends by itself: media keys, another app, the end of the file. */
  onOwnChange(listener: (change: 'playing' | 'paused' | 'ended') => void): void
  release(): void
}

export interface StreamAudio {
  create(uri: string, loop: boolean): Promise<StreamPlayer>
}
