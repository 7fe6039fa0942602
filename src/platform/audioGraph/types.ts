/** A whole file, decoded. */
export interface DecodedSound {
  readonly duration: number
}

export interface RunningSound {
  /** On the clock of `now()`: when its beginning is, or will be, heard. */
  readonly startedAt: number
  stop(): void
}

/** Plays decoded sound exactly in time. All times are in seconds. */
export interface AudioGraph {
  /** The moment that is heard now. */
  now(): number
  /**
   * Makes the output and this sound ready. Answers false when a browser wants a touch first, and rejects when the
   * device gives no sound.
   */
  resume(sound: DecodedSound, loop: boolean): Promise<boolean>
  /** For the time in which nothing sounds. */
  suspend(): void
  /** `over` is given up for it. Where it can, it breaks off and rejects once the sound is not wanted any more. */
  decode(uri: string, isWanted: () => boolean, over?: DecodedSound): Promise<DecodedSound>
  /** Frees the memory of a sound that is not played again. */
  giveUp(sound: DecodedSound): void
  setGain(gain: number): void
  play(sound: DecodedSound, offset: number, loop: boolean, onEnded: () => void): RunningSound
  close(): Promise<void>
}

/** `onTaken` is told when the system silences a sound that is running: a call, another app, a lost device. */
export type OpenAudioGraph = (onTaken: () => void) => AudioGraph
