export interface StoreReview {
  /** Shows the store's own prompt where it offers one. Nobody learns whether it did. */
  request(): Promise<void>
}
