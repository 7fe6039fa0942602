export interface Safekeeping {
  /** What is gone when the page is closed. Null where the device keeps all that it is given. */
  findLoss(): Promise<'everything' | 'beats' | null>
  /** Asks the device to leave the player's data alone when room gets short. */
  ask(): void
}
