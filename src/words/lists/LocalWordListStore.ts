import {
  CURRENT_SCHEMA_VERSION,
  DeviceRecord,
  isProtectedListId,
  Logger,
  MAX_KNOWN_SCHEMA_VERSION,
  Store,
  shapes,
  UserIdentity,
  type WordList,
} from '@/core'
import { newListId } from './listIds'
import { wordListShape } from './wordListShape'

const TAG = '[LocalWordListStore]'
const NOT_SAVED = 'Your word lists could not be saved. Free some space on the device, then try again.'
const NOT_READ = 'Your word lists could not be read from the device. Please try again.'

const storedShape = shapes.fieldsOf<{ lists: readonly WordList[] }>(
  { lists: [] },
  { lists: shapes.listOf(wordListShape) },
)

/** Keeps the player's own word lists on the device. What could not be written is not kept in memory either. */
class WordListStore extends Store<readonly WordList[]> {
  /** Also has those that only a newer version of the app can read. */
  private readonly record = new DeviceRecord<readonly WordList[]>({
    key: 'usercontent.wordlists.index',
    initial: [],
    shape: (stored, onDamage) => storedShape(stored, onDamage)?.lists,
    toStored: lists => ({ schemaVersion: CURRENT_SCHEMA_VERSION, lists }),
  })
  private loading?: Promise<boolean>

  constructor() {
    super(TAG, [])
    this.record.subscribeToSaved(lists => this.setState(lists.filter(isReadable)))
  }

  /** Resolves to whether the lists could be read. If not, the next call tries again. */
  initialize(): Promise<boolean> {
    this.loading ??= this.record.load().then(found => {
      Logger.info(TAG, 'Initialized', { found, count: this.state.length })
      if (found === 'failed') this.loading = undefined
      return found !== 'failed'
    })
    return this.loading
  }

  /** The lists that this version of the app can read. */
  getAll(): readonly WordList[] {
    return this.state
  }

  getById(id: string): WordList | undefined {
    return listWith(id, this.record.getState())
  }

  /** Adds a list, or replaces the one with its id. Fails with a message for the player. */
  async upsert(list: Partial<WordList>): Promise<WordList> {
    const ownerId = await UserIdentity.getAnonymousId()
    let saved: WordList | undefined
    let isNew = true
    await this.write(lists => {
      const id = idFor(list, lists)
      if (isProtectedListId(id)) throw new Error('That name is reserved — please choose another.')
      const stored = listWith(id, lists)
      const now = Date.now()
      const next: WordList = {
        name: '',
        description: '',
        ...list,
        id,
        ownerId,
        schemaVersion: CURRENT_SCHEMA_VERSION,
        wordListType: 'Custom',
        publicList: true,
        createdAt: stored?.createdAt ?? now,
        updatedAt: now,
        syncState: 'local',
        clientUpdatedAt: now,
        words: (list.words ?? []).filter(entry => entry.word?.trim()),
      }
      saved = next
      isNew = !stored
      return stored ? lists.map(other => (other === stored ? next : other)) : [...lists, next]
    })
    if (!saved) throw new Error(NOT_SAVED)
    Logger.info(TAG, isNew ? 'Created list' : 'Updated list', { id: saved.id })
    return saved
  }

  async remove(id: string): Promise<void> {
    await this.initialize()
    if (!this.getById(id)) return
    await this.write(lists => lists.filter(list => list.id !== id))
    Logger.info(TAG, 'Removed list', { id })
  }

  private async write(make: (lists: readonly WordList[]) => readonly WordList[]): Promise<void> {
    if (!(await this.initialize())) throw new Error(NOT_READ)
    if (!(await this.record.update(make, { stays: false }))) throw new Error(NOT_SAVED)
  }
}

export const LocalWordListStore = new WordListStore()

const listWith = (id: string, lists: readonly WordList[]) => lists.find(list => list.id === id)

function idFor({ id = '', name = '' }: Partial<WordList>, lists: readonly WordList[]): string {
  const given = id.trim()
  if (given && (listWith(given, lists) || given.startsWith('local-'))) return given
  return newListId(name, taken => listWith(taken, lists) !== undefined)
}

function isReadable({ schemaVersion }: WordList): boolean {
  return typeof schemaVersion !== 'number' || schemaVersion <= MAX_KNOWN_SCHEMA_VERSION
}
