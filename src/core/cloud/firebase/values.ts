import { isMap } from '../applyWrite'
import { type CloudDocument, type CloudQuery, CloudTime, type Fields } from '../types'

type Convert = (value: unknown) => unknown

/** Changes every value, however deep, and leaves the shape as it is. */
export function convert(value: unknown, change: Convert): unknown {
  if (Array.isArray(value)) return value.map(item => convert(item, change))
  if (!isMap(value)) return change(value)
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, convert(field, change)]))
}

/** Each of the two clients has a time class of its own; both have these fields. */
function toCloudTime(value: unknown): unknown {
  const { seconds, nanoseconds } = (value ?? {}) as Partial<CloudTime>
  return seconds !== undefined && nanoseconds !== undefined ? new CloudTime(seconds, nanoseconds) : value
}

interface Snapshot {
  id: string
  data(): Fields | undefined
}

export const toDocument = (found: Snapshot): CloudDocument => ({
  id: found.id,
  fields: convert(found.data(), toCloudTime) as Fields,
})

interface Conditions<Condition> {
  where(field: string, is: '==', value: unknown): Condition
  orderBy(field: string, direction: 'desc'): Condition
  limit(most: number): Condition
}

/** A query in the words of either client. */
export function conditionsOf<Condition>(
  { where = {}, latestBy, limit }: CloudQuery,
  client: Conditions<Condition>,
): Condition[] {
  return [
    ...Object.entries(where).map(([field, value]) => client.where(field, '==', value)),
    ...(latestBy ? [client.orderBy(latestBy, 'desc')] : []),
    ...(limit ? [client.limit(limit)] : []),
  ]
}
