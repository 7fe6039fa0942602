/*
 * Filters documents by strictly equal fields, then optionally sorts them newest first and cuts
 * them to a limit.
 */
import { type CloudDocument, type CloudQuery, CloudTime } from '../types'

const timeOf = ({ fields }: CloudDocument, field: string) => {
  const time = fields[field]
  return time instanceof CloudTime ? time.toDate().getTime() : null
}

/** What a query leaves of a collection. */
export function pick(documents: readonly CloudDocument[], { where, latestBy, limit }: CloudQuery) {
  const wanted = Object.entries(where ?? {})
  let found = documents.filter(({ fields }) => wanted.every(([field, value]) => fields[field] === value))
  if (latestBy) {
    // Documents whose field holds no `CloudTime` drop out entirely.
    found = found
      .filter(document => timeOf(document, latestBy) !== null)
      .sort((a, b) => (timeOf(b, latestBy) ?? 0) - (timeOf(a, latestBy) ?? 0))
  }
  // Without a limit, `slice` keeps everything.
  return found.slice(0, limit)
}
