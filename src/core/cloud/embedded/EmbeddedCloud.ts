/*
 * Serves reads, writes and watches of documents from the device's own storage, with a pretended
 * journey before and after each call. Reads go through the stored content, which lays changed
 * documents over the starter ones. Both `commit` and `transact` end in `write`, which works out
 * the new texts and hands them over together with the texts it has read, starting again when that
 * is turned down. Watches repeat such reads whenever matching keys change.
 */
import { clock } from '@/platform/clock'
import { documents } from '@/platform/documents'
import { messageOf } from '../../messageOf'
import { applyWrite } from '../applyWrite'
import {
  type Cloud,
  type CloudDocument,
  type CloudDocuments,
  type CloudQuery,
  CloudRefusal,
  CloudTime,
  type CloudWrite,
  type Fields,
  type GetDocument,
} from '../types'
import { EmbeddedAccounts } from './EmbeddedAccounts'
import { follow } from './follow'
import { ADMINS, shutsOut } from './ownRecord'
import { pick } from './query'
import { keyOf, StoredContent } from './StoredContent'
import type { Collections } from './starterContent'

const MOST_ATTEMPTS = 5

const refuse = (error: unknown): never => {
  throw new CloudRefusal('impossible', `This device could not keep it: ${messageOf(error)}`)
}

/** A small backend on the device. */
export class EmbeddedCloud extends EmbeddedAccounts implements Cloud {
  /** Tests make it slow, or break the line: also between a write and its answer. */
  readonly weather = { delayMs: 0, isOffline: false }
  private readonly content: StoredContent

  constructor(loadStarter: () => Promise<Collections>) {
    super()
    this.content = new StoredContent(loadStarter)
  }

  async get(collection: string, id: string): Promise<CloudDocument | null> {
    await this.travel()
    // Null here means that the device keeps nothing of it, and `documentOf` then falls back to the
    // starter content.
    const text = await documents.read(keyOf(collection, id))
    await this.travel()
    return this.content.documentOf(collection, id, text)
  }

  async list(collection: string, query: CloudQuery = {}): Promise<CloudDocument[]> {
    await this.travel()
    const found = pick(await this.content.readAll(collection), query)
    await this.travel()
    return found
  }

  /**
   * The writes need no reading of their own, but a repeated attempt still applies them to freshly
   * read documents.
   */
  commit = (writes: readonly CloudWrite[]) => this.transact(async () => writes)

  async transact(work: (get: GetDocument) => Promise<readonly CloudWrite[]>): Promise<void> {
    await this.travel()
    await this.write(work)
    // The content is already stored here: a line that breaks now makes the call reject although
    // the write stands.
    await this.travel()
  }

  private async write(work: (get: GetDocument) => Promise<readonly CloudWrite[]>): Promise<void> {
    for (let attempt = 0; attempt < MOST_ATTEMPTS; attempt++) {
      // Both maps belong to one attempt. Kept for the next, they would bring back the outdated
      // texts that made this one fail. `work` runs again each time, up to five times, so it must
      // bear repetition.
      const seen = new Map<string, string | null>()
      const found = new Map<string, Promise<CloudDocument | null>>()
      const read: GetDocument = async (collection, id) => {
        const key = keyOf(collection, id)
        const text = await documents.read(key)
        seen.set(key, text)
        return this.content.documentOf(collection, id, text)
      }
      const get: GetDocument = (collection, id) => {
        const key = keyOf(collection, id)
        // The promise is kept, not its result, so that two requests at the same time share one
        // read and `seen` holds the very text both were given.
        const document = found.get(key) ?? read(collection, id)
        found.set(key, document)
        return document
      }
      const changes = await this.carryOut(await work(get), get)
      // A false answer leads to another attempt; a rejection becomes a refusal at once and is not
      // tried again.
      if (await documents.replace(changes, seen).catch(refuse)) return
    }
    throw new CloudRefusal('impossible', 'Somebody else keeps changing the same content')
  }

  /** What the writes leave behind. */
  private async carryOut(writes: readonly CloudWrite[], get: GetDocument) {
    const now = CloudTime.fromMs(Date.now())
    const user = await this.current()
    const results = new Map<string, Fields | null>()
    const texts = new Map<string, string | null>()
    for (const write of writes) {
      const { collection, id } = write
      const key = keyOf(collection, id)
      // Whatever replaces a whole document need not read it, which spares long ones.
      const isBlind = write.kind === 'set' && !write.merge && collection !== ADMINS
      // Later writes build on earlier ones to the same document. `has` matters because null is a
      // result too: after a delete, an update in the same list is refused as missing instead of
      // finding the stored document.
      const stored = isBlind
        ? null
        : results.has(key)
          ? results.get(key)
          : (await get(collection, id))?.fields
      const before = stored ?? null
      if (write.kind === 'update' && !before) throw new CloudRefusal('missing', `There is no ${key}`)
      const after = applyWrite(before, write, now)
      if (shutsOut(user, write, before, after)) {
        throw new CloudRefusal('denied', 'Owners cannot remove or lower their own record')
      }
      results.set(key, after)
      texts.set(key, await this.content.textOf(collection, id, after))
    }
    return texts
  }

  watch: CloudDocuments['watch'] = (collection, query, onChange, onError) => {
    // Holds the whole collection, not just what the query leaves: with a limit of 2, deleting one
    // of the two lets the third move up without another listing.
    const found = new Map<string, CloudDocument>()
    const prefix = keyOf(collection, '')
    const read = async (changed: readonly string[] | null) => {
      if (!changed) for (const document of await this.list(collection)) found.set(document.id, document)
      for (const id of (changed ?? []).map(key => key.slice(prefix.length))) {
        const document = await this.get(collection, id)
        if (document) found.set(id, document)
        else found.delete(id)
      }
      return () => onChange(pick([...found.values()], query))
    }
    return follow(key => key.startsWith(prefix), read, onError)
  }

  watchDocument: CloudDocuments['watchDocument'] = (collection, id, onChange, onError) => {
    const read = async () => {
      const document = await this.get(collection, id)
      return () => onChange(document)
    }
    return follow(key => key === keyOf(collection, id), read, onError)
  }

  /** One way: to the backend, or back. */
  private async travel() {
    // Half the delay each way, so 200 ms make a call last at least 200 ms in all.
    if (this.weather.delayMs) await clock.sleep(this.weather.delayMs / 2)
    if (this.weather.isOffline) throw new Error('The content cannot be reached')
  }
}
