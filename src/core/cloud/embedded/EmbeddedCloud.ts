import { clock } from '@/platform/clock'
import { uuid } from '@/platform/uuid'
import { readJson, writeJson } from '../../files/jsonFiles'
import { StorageService } from '../../storage/StorageService'
import {
  type Cloud,
  type CloudDocument,
  CloudTime,
  type CloudUser,
  type CloudWrite,
  type Fields,
} from '../types'
import { applyWrite } from './applyWrite'
import type { Collections } from './starterContent'

const CHANGES_FILE = 'cloud/changes.json'
const USER_KEY = 'cloud.user'

/** By "collection/id"; null stands for a document that was deleted. */
type Changes = Record<string, Fields | null>

const addressOf = ({ collection, id }: { collection: string; id: string }) => `${collection}/${id}`

/** Times come back from the file as plain records. */
function reviveTime(_key: string, value: unknown): unknown {
  const { seconds, nanoseconds } = (value ?? {}) as Partial<CloudTime>
  return typeof seconds === 'number' && typeof nanoseconds === 'number'
    ? new CloudTime(seconds, nanoseconds)
    : value
}

/** A small backend on the device. It keeps only what differs from the content that came with the app. */
export class EmbeddedCloud implements Cloud {
  /** Tests make it slow, or let it refuse as if there were no network. */
  readonly weather = { delayMs: 0, isOffline: false }
  private loading: Promise<{ starter: Collections; changes: Changes }> | null = null
  private lastCommit: Promise<void> = Promise.resolve()

  constructor(private readonly loadStarter: () => Promise<Collections>) {}

  async get(collection: string, id: string): Promise<CloudDocument | null> {
    await this.travel()
    const fields = await this.find(collection, id)
    return fields && { id, fields }
  }

  async list(collection: string): Promise<CloudDocument[]> {
    await this.travel()
    const { starter, changes } = await this.load()
    const prefix = `${collection}/`
    const added = Object.keys(changes)
      .filter(address => address.startsWith(prefix))
      .map(address => address.slice(prefix.length))
    const ids = new Set([...Object.keys(starter[collection] ?? {}), ...added])
    const documents = await Promise.all(
      [...ids].map(async id => ({ id, fields: await this.find(collection, id) })),
    )
    return documents.filter((document): document is CloudDocument => document.fields !== null)
  }

  async commit(writes: readonly CloudWrite[]): Promise<void> {
    await this.travel()
    // One after another: each writes the whole file.
    const commit = this.lastCommit.then(() => this.write(writes))
    this.lastCommit = commit.catch(() => {}) // told to whoever made that commit
    return commit
  }

  private async write(writes: readonly CloudWrite[]) {
    const content = await this.load()
    const now = CloudTime.fromMs(clock.now())
    const changes = { ...content.changes }
    for (const write of writes) {
      const address = addressOf(write)
      const before = address in changes ? changes[address] : await this.find(write.collection, write.id)
      changes[address] = applyWrite(before ?? null, write, now)
    }
    await writeJson(CHANGES_FILE, changes)
    content.changes = changes
  }

  restoreUser = () => StorageService.get<CloudUser>(USER_KEY)

  async signInAnonymously(): Promise<CloudUser> {
    await this.travel()
    const user = { uid: uuid(), isAnonymous: true }
    await StorageService.set(USER_KEY, user)
    return user
  }

  async signOut(): Promise<void> {
    await StorageService.remove(USER_KEY)
  }

  deleteUser = () => this.signOut()

  private async travel() {
    if (this.weather.delayMs) await clock.sleep(this.weather.delayMs)
    if (this.weather.isOffline) throw new Error('The content cannot be reached')
  }

  private load() {
    this.loading ??= Promise.all([this.loadStarter(), readJson<Changes>(CHANGES_FILE, reviveTime)]).then(
      ([starter, changes]) => ({ starter, changes: changes ?? {} }),
      error => {
        this.loading = null
        throw error
      },
    )
    return this.loading
  }

  private async find(collection: string, id: string): Promise<Fields | null> {
    const { starter, changes } = await this.load()
    const changed = changes[addressOf({ collection, id })]
    return changed === undefined ? (starter[collection]?.[id] ?? null) : changed
  }
}
