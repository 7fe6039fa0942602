export interface Touch {
  /** Resolves after the next touch or key, once whatever was pressed has done its work. */
  next(): Promise<void>
}
