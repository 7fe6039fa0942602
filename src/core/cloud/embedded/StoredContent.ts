import { documents } from '@/platform/documents'
import { type CloudDocument, CloudTime, type Fields } from '../types'
import type { Collections } from './starterContent'

/** Its entries end by themselves, as they do in the cloud. */
const AUDIT_LOG = 'adminAuditLog'

export const keyOf = (collection: string, id: string) => `${collection}/${id}`

/** Times come back from the text as plain records. Changes the value in place: long lists pass here often. */
function reviveTimes(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value
  const record = value as Fields
  if (typeof record.seconds === 'number' && typeof record.nanoseconds === 'number') {
    return new CloudTime(record.seconds, record.nanoseconds)
  }
  for (const key in record) {
    const field = record[key]
    if (typeof field === 'object') record[key] = reviveTimes(field)
  }
  return record
}

const isOver = ({ fields: { expiresAt } }: CloudDocument) =>
  expiresAt instanceof CloudTime && expiresAt.toDate().getTime() < Date.now()

/** What came with the app, and over it each document that has changed since. */
export class StoredContent {
  private loading: Promise<Collections> | null = null

  constructor(private readonly loadStarter: () => Promise<Collections>) {}

  private load(): Promise<Collections> {
    this.loading ??= this.loadStarter().catch(error => {
      this.loading = null
      throw error
    })
    return this.loading
  }

  /** `text` is what the device keeps of it: null for nothing. */
  async documentOf(collection: string, id: string, text: string | null): Promise<CloudDocument | null> {
    const starter = text === null ? (await this.load())[collection]?.[id] : null
    const fields: Fields | null =
      text === null ? (starter ?? null) : (reviveTimes(JSON.parse(text)) as Fields | null)
    return fields && { id, fields }
  }

  /** What the device has to keep, so that the document has these fields from now on. */
  async textOf(collection: string, id: string, fields: Fields | null): Promise<string | null> {
    const isShipped = (await this.load())[collection]?.[id] !== undefined
    return fields || isShipped ? JSON.stringify(fields) : null
  }

  async readAll(collection: string): Promise<CloudDocument[]> {
    const [stored, starter] = await Promise.all([documents.readGroup(collection), this.load()])
    const shipped = Object.keys(starter[collection] ?? {}).map(id => keyOf(collection, id))
    const found = await Promise.all(
      [...new Set([...shipped, ...stored.keys()])].map(key =>
        this.documentOf(collection, key.slice(collection.length + 1), stored.get(key) ?? null),
      ),
    )
    const standing = found.filter(document => document !== null)
    return collection === AUDIT_LOG ? this.withoutEnded(standing) : standing
  }

  private async withoutEnded(entries: CloudDocument[]) {
    const ended = entries.filter(isOver).map(({ id }) => [keyOf(AUDIT_LOG, id), null] as const)
    if (ended.length) await documents.replace(new Map(ended))
    return entries.filter(entry => !isOver(entry))
  }
}
