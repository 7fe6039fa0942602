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
  /** Answers whether sound can be heard; a browser may want a touch first. */
  resume(): Promise<boolean>
  decode(uri: string): Promise<DecodedSound>
  setGain(gain: number): void
  play(sound: DecodedSound, offset: number, loop: boolean, onEnded: () => void): RunningSound
  close(): Promise<void>
}
