export interface StoreReview {
  /** Whether there is a store that takes reviews. */
  isAvailable(): Promise<boolean>
  /** Shows the store's own prompt where it offers one. Nobody learns whether it did. */
  request(): Promise<void>
}
