import { plainText } from '@/core'
/** A stored list as texts, whatever it holds. */
export const normalizeList = (value: unknown): string[] =>
  Array.isArray(value) ? value.map(entry => String(entry ?? '')) : []

/** Trimmed, without empty entries; of those that differ in capitals alone the first stays. */
export function dedupeTrimmed(list: readonly string[]): string[] {
  const found = new Map<string, string>()
  for (const entry of list.map(text => text.trim())) {
    const key = plainText(entry)
    if (entry && !found.has(key)) found.set(key, entry)
  }
  return [...found.values()]
}

/** The entry and its neighbour change places. */
export function moved(list: readonly string[], index: number, step: number): readonly string[] {
  const [entry, other] = [list[index], list[index + step]]
  if (entry === undefined || other === undefined) return list
  const next = [...list]
  next[index] = other
  next[index + step] = entry
  return next
}
