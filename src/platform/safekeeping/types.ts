export interface Safekeeping {
  /** The device keeps nothing at all, as a browser that refuses all cookies. Then everything lasts for this visit. */
  readonly isRefused: boolean
  /** Asks the device to leave the player's data alone when room gets short. */
  ask(): void
}
