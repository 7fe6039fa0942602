export interface Connection {
  /** Tells when the network is back. Phones say nothing of it. */
  onReturn(listener: () => void): () => void
  /** There is certainly no network. Phones say nothing of it. */
  isOff(): boolean
  /** The player has asked to fetch as little as possible. */
  savesData(): boolean
}
