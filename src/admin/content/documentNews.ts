import { type Fields, idFieldOf, recordOf } from '@/core'
import type { AuditResourceType } from './resourceTypes'

export interface DocumentNews {
  resourceType: AuditResourceType
  collection: string
  /** As they stand now, by id; null for one that is gone. Others may have changed, too. */
  documents: ReadonlyMap<string, Fields | null>
}

const listeners = new Set<(news: DocumentNews) => void>()

/**
 * Told after each write. To read a whole list anew takes a while, and until then nobody is to find there what is older
 * than their own change.
 */
export const documentNews = {
  subscribe(listener: (news: DocumentNews) => void): () => void {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
  tell(news: DocumentNews): void {
    for (const listener of listeners) listener(news)
  },
}

/** The records as they are stored now. */
export function withNews<T>(records: readonly T[], { collection, documents }: DocumentNews): T[] {
  const idField = idFieldOf(collection) as keyof T
  const left = new Map(documents)
  const known = records.flatMap(record => {
    const id = String(record[idField])
    const fields = left.get(id)
    if (!left.delete(id)) return [record]
    return fields ? [recordOf<T>(collection, { id, fields })] : []
  })
  const added = [...left].flatMap(([id, fields]) => (fields ? [recordOf<T>(collection, { id, fields })] : []))
  return [...known, ...added]
}
