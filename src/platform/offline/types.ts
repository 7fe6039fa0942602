export interface Offline {
  /** Lets the app open without a network. Call it once the first screen answers to the touch. */
  keepAppOnDevice(): void
}
