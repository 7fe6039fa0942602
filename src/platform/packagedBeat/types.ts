/** The sounds that are packed with the app. */
export interface PackagedBeat {
  /** Where the built-in beat can be read, or null when the device cannot say. */
  uri(): Promise<string | null>
  /** The plain beat to which the ball is matched by ear. */
  syncBeat(): Promise<string>
}
