export interface PageExit {
  /**
   * While `wouldLose` answers true, the browser asks before it closes or reloads the page.
   * Returns a function that ends this.
   */
  guard(wouldLose: () => boolean): () => void
}
