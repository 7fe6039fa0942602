/** By keys such as "patterns/aabb". Null stands for none. */
export type Texts = ReadonlyMap<string, string | null>

/** Texts that belong together, such as the records of a small database. Every operation rejects when the device refuses. */
export interface Documents {
  /** While this is false, nothing is found and every change is refused. */
  lasts(): Promise<boolean>
  read(key: string): Promise<string | null>
  /** Everything under one first part of the key. */
  readGroup(group: string): Promise<Map<string, string>>
  /** Writes all of these or none, and only while the device still has what was `seen`. Answers whether it did. */
  replace(changes: Texts, seen?: Texts): Promise<boolean>
  /** Tells the keys of every change, also of one that another window made. Returns a function that ends it. */
  subscribe(listener: (keys: readonly string[]) => void): () => void
}
