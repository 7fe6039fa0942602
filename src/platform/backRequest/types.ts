export interface BackRequest {
  /**
   * Called when the player asks to go back; the handler that came last is asked first.
   * One that answers true has dealt with it. Returns a function that takes the handler away.
   */
  subscribe(handler: () => boolean): () => void
  /** For the app's own buttons that go back. */
  send(): void
}
