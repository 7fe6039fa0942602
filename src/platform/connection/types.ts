export interface Connection {
  /** Tells when the network is back. Phones say nothing of it. */
  onReturn(listener: () => void): () => void
  /** The player has asked to fetch as little as possible. */
  savesData(): boolean
}
