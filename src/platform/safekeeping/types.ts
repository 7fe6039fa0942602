export interface Safekeeping {
  /**
   * Resolves to what will be gone when the page is closed: never where the device keeps all that it is given, and in the
   * middle of a visit when it then ceases to.
   */
  readonly loss: Promise<'everything' | 'beats'>
  /** Asks the device to leave the player's data alone when room gets short. */
  ask(): void
}
