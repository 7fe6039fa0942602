export interface Offline {
  /**
   * Lets the app open without a network. It takes a part of the line, so what the player waits for comes first.
   * Rejects when not all of it has arrived: the next attempt goes on from there.
   */
  keepAppOnDevice(): Promise<void>
}
