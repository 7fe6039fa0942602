export interface Offline {
  /**
   * Lets the app open without a network. It takes a part of the line, so what the player waits for comes first.
   * Rejects when not all of it has arrived: the next attempt goes on from there. What a device has no room for is left
   * to the next start.
   */
  keepAppOnDevice(): Promise<void>
}
