export interface Clipboard {
  /** Answers whether the clipboard took the text. */
  copy(text: string): Promise<boolean>
}
