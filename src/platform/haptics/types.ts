export interface Haptics {
  /** A short tick, where the device has one. */
  tick(): void
}
