/** Lets other tabs know what is open in this one. */
export interface Presence {
  /** Returns a function that ends it. */
  show(name: string): () => void
  /** To be asked before this tab shows the same. */
  isInOtherTab(name: string): Promise<boolean>
}
