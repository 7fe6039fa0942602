/** @jest-environment node */
import { deleteApp, getApps, initializeApp } from 'firebase/app'
import { setLogLevel } from 'firebase/firestore/lite'
import { type CloudDocuments, CloudTime, type CloudWrite, SERVER_TIME } from '../types'
import { connectDocuments } from './documents'

const { findEmulator, startEmulator, useRules } = require('../../../../scripts/firestore-emulator')
/**
 * Looked up while the file loads, because Jest must know at once whether to register the tests or
 * the skipped one.
 */
const program = findEmulator()

type Documents = Pick<CloudDocuments, 'get' | 'list' | 'commit'>

/** The right that lets a partner write into each collection, and what the log calls its documents. */
const CONTENT = {
  beats: ['beats', 'beat'],
  artists: ['artists', 'artist'],
  genresMoods: ['genres', 'genresMoodsMaster'],
  wordListsV2: ['wordLists', 'wordList'],
  patterns: ['patterns', 'pattern'],
  announcements: ['homeFeed', 'announcement'],
  systemMessages: ['homeFeed', 'systemMessage'],
} as const
/**
 * The set drops repeats: `announcements` and `systemMessages` share `homeFeed`, so seven
 * collections give six areas and thus six editors.
 */
const AREAS = [...new Set(Object.values(CONTENT).map(([area]) => area))]
const COLLECTIONS = [...Object.keys(CONTENT), 'retiredBeats', 'adminUsers', 'adminAuditLog', 'others']

/** Everybody who may knock, with their record where they have one. */
const PEOPLE: Record<string, object | null> = {
  nobody: null,
  player: null,
  owner: { role: 'owner' },
  reader: { role: 'partner', permissions: Object.fromEntries(AREAS.map(area => [area, 'view'])) },
  marker: { role: 'partner', permissions: { preShipped: 'edit' } },
  ...Object.fromEntries(
    // A record may lack its role.
    AREAS.map(area => [
      `editor of ${area}`,
      { ...(area !== 'beats' && { role: 'partner' }), permissions: { [area]: 'edit' } },
    ]),
  ),
}

const TEXTS = ['action', 'resourceId', 'resourceName', 'sessionId', 'appVersion', 'platform']

/**
 * A complete log entry that `who` could truthfully write. Somebody without a role in their record,
 * like the editor of beats, signs as 'unknown'.
 */
const entryBy = (who: string, resourceType: string) => ({
  actorUid: who,
  actorEmail: `${who}@x`,
  actorRole: (PEOPLE[who] as { role?: string } | null)?.role ?? 'unknown',
  resourceType,
  timestamp: SERVER_TIME,
  ...Object.fromEntries(TEXTS.map(name => [name, 'any'])),
  before: null,
  after: {},
  diff: { changed: [] },
  expiresAt: new CloudTime(1),
})

/**
 * Each operation that writes has a document of its own per person ('new', 'old' or 'gone'), so all
 * cases can run at once without disturbing one another.
 */
const OPERATIONS: Record<string, (store: Documents, collection: string, who: string) => Promise<unknown>> = {
  get: (store, collection) => store.get(collection, 'any'),
  list: (store, collection) => store.list(collection),
  // The log entry's fields serve for every collection, so that the same call also fits
  // `adminAuditLog`, where the shape of the fields counts.
  create: (store, collection, id) =>
    store.commit([{ kind: 'set', collection, id: `${id} new`, fields: entryBy(id, 'beat') }]),
  change: (store, collection, id) =>
    store.commit([{ kind: 'update', collection, id: `${id} old`, fields: { a: 2 } }]),
  remove: (store, collection, id) => store.commit([{ kind: 'delete', collection, id: `${id} gone` }]),
}

/** What each of them may do. */
function allowed(who: string, collection: string): string {
  const isOwner = who === 'owner'
  if (collection === 'adminUsers') return isOwner ? 'get list create change remove' : ''
  // Not even the owner changes or removes an entry. `create` writes one about a beat, so among the
  // editors only the one of beats may do it.
  if (collection === 'adminAuditLog') {
    return isOwner ? 'get list create' : who === 'editor of beats' ? 'create' : ''
  }
  // A collection that the rules do not know is closed to everybody, the owner included.
  if (collection === 'others') return ''
  if (collection === 'retiredBeats') {
    return isOwner || who === 'editor of beats' ? 'get list create change remove' : ''
  }
  // Content is readable by all, even without signing in. The marker counts as a mere reader here,
  // because `change` writes the field `a` and not `preShipped`.
  const [area] = CONTENT[collection as keyof typeof CONTENT]
  return isOwner || who === `editor of ${area}` ? 'get list create change remove' : 'get list'
}

if (program) {
  let emulator: { port: number; stop: () => void }
  const stores: Record<string, Documents> = {}
  // Never rejects: a refusal becomes its reason, and any other error is handed back itself, so
  // that it shows up in the comparison.
  const outcome = (work: Promise<unknown>) =>
    work.then(
      () => 'allowed',
      error => error.reason ?? error,
    )

  beforeAll(async () => {
    setLogLevel('silent') // the client tells of every refusal
    emulator = await startEmulator(program)
    for (const who of Object.keys(PEOPLE)) {
      const user = who === 'nobody' ? undefined : { sub: who, email: `${who}@x` }
      const app = initializeApp({ projectId: 'demo-lyrivo', apiKey: 'any' }, who)
      stores[who] = connectDocuments(app, { host: '127.0.0.1', port: emulator.port, user })
    }
    // Without rules everything is allowed.
    const set = (collection: string, id: string, fields: object): CloudWrite => ({
      kind: 'set',
      collection,
      id,
      fields: { ...fields },
    })
    // Gives each person the documents that `change` and `remove` need, 33 writes and one more for
    // a record in `adminUsers`. The store of `nobody` can write them only because the rules are
    // not loaded yet.
    for (const [who, record] of Object.entries(PEOPLE)) {
      await stores.nobody?.commit([
        ...COLLECTIONS.flatMap(collection =>
          ['any', `${who} old`, `${who} gone`].map(id => set(collection, id, { actorUid: 'somebody' })),
        ),
        ...(record ? [set('adminUsers', who, { email: `${who}@x`, ...record })] : []),
      ])
    }
    // Must come after the seeding, which the rules would refuse.
    await useRules(emulator.port)
  })
  afterAll(async () => {
    await Promise.all(getApps().map(deleteApp))
    emulator.stop()
  })

  test('everybody does exactly what their rights say, in every collection', async () => {
    // 11 people, 11 collections and 5 operations make 605 cases.
    const cases = Object.keys(PEOPLE).flatMap(who =>
      COLLECTIONS.flatMap(collection => Object.keys(OPERATIONS).map(name => ({ who, collection, name }))),
    )
    const wrong = await Promise.all(
      cases.map(async ({ who, collection, name }) => {
        // Who has no rights in a collection matches no operation name, and 'denied' is expected.
        const expected = allowed(who, collection).split(' ').includes(name) ? 'allowed' : 'denied'
        const found = await outcome(
          OPERATIONS[name]?.(stores[who] as Documents, collection, who) as Promise<unknown>,
        )
        // Mismatches are gathered as text, so one failure names every wrong case instead of the
        // first alone.
        return found === expected ? [] : `${who} / ${collection} / ${name}: ${found}`
      }),
    )
    expect(wrong.flat()).toEqual([])
  })

  test('a document is changed together with its entry in the log, by those who may', async () => {
    // Changes a seeded document and logs it in a single commit, so a refusal of either write
    // refuses both. The field names in the entry's id keep a person's two changes to one document
    // apart: 'patterns marker old preShipped' and 'patterns marker old preShipped,name'.
    const change = (who: string, collection: keyof typeof CONTENT, fields: object) => {
      const id = `${who} old`
      const before = { actorUid: 'somebody' }
      const entry = { ...entryBy(who, CONTENT[collection][1]), resourceId: id }
      const after = { ...before, ...fields }
      return outcome(
        (stores[who] as Documents).commit([
          { kind: 'update', collection, id, fields: { ...fields } },
          {
            kind: 'set',
            collection: 'adminAuditLog',
            id: `${collection} ${id} ${Object.keys(fields)}`,
            fields: { ...entry, before, after },
          },
        ]),
      )
    }
    const expected: Record<string, string> = {}
    const found: Record<string, string> = {}
    const changeBoth = async (who: string, collection: keyof typeof CONTENT) => {
      // The marker may set `preShipped` in these two collections, but no other field along with
      // it, which the second change below tries.
      const mayMark = who === 'marker' && /^(wordListsV2|patterns)$/.test(collection)
      const mayChange = allowed(who, collection).includes('change')
      for (const [fields, may] of [
        [{ preShipped: true }, mayChange || mayMark],
        [{ preShipped: false, name: 'any' }, mayChange],
      ] as const) {
        const name = `${who} / ${collection} / ${Object.keys(fields)}`
        expected[name] = may ? 'allowed' : 'denied'
        // One after the other, since both changes update the same document.
        found[name] = await change(who, collection, fields)
      }
    }
    const people = Object.keys(PEOPLE).filter(who => who !== 'nobody')
    const collections = Object.keys(CONTENT) as (keyof typeof CONTENT)[]
    // Ten people, seven collections and two changes each give 140 outcomes to compare.
    await Promise.all(people.flatMap(who => collections.map(collection => changeBoth(who, collection))))
    expect(found).toEqual(expected)
    // As a save that is tried again does.
    expect(await stores['editor of beats']?.get('adminAuditLog', 'not there')).toBeNull()
  })

  test('nobody shuts themselves out, and makers see their own record', async () => {
    const { owner, reader } = stores as Record<'owner' | 'reader', Documents>
    // Replaces the whole record, `permissions` included, so afterwards the reader is a partner
    // without any rights. A test that needs the reader's rights has to run before this one.
    const put = (id: string, role: string) =>
      outcome(owner.commit([{ kind: 'set', collection: 'adminUsers', id, fields: { role } }]))
    expect(await put('owner', 'partner')).toBe('denied')
    expect(await put('owner', 'owner')).toBe('allowed')
    // The owner may raise and lower others; only their own record is guarded against losing the
    // role or being deleted.
    expect(await put('reader', 'owner')).toBe('allowed')
    expect(await put('reader', 'partner')).toBe('allowed')
    expect(await outcome(owner.commit([{ kind: 'delete', collection: 'adminUsers', id: 'owner' }]))).toBe(
      'denied',
    )
    // Reading one's own record needs no right beyond being that person.
    expect(await reader.get('adminUsers', 'reader')).not.toBeNull()
  })

  test('an entry of the log tells who wrote it and what they may write', async () => {
    const who = 'editor of beats'
    const store = stores[who] as Documents
    let count = 0
    const log = (changes: object) => {
      const fields = { ...entryBy(who, 'beat'), ...changes }
      return outcome(
        store.commit([{ kind: 'set', collection: 'adminAuditLog', id: `log ${count++}`, fields }]),
      )
    }
    // The unaltered entry has to pass first. Only then does a refusal below come from the one
    // field that was altered.
    expect(await log({})).toBe('allowed')
    // Each item spoils a single field: a type outside the editor's area, somebody else's identity,
    // or a value of the wrong kind.
    const lies = [
      { resourceType: 'artist' },
      { resourceType: 'adminUser' },
      { actorUid: 'owner' },
      { actorEmail: 'owner@x' },
      { actorRole: 'owner' },
      { timestamp: 1 },
      ...TEXTS.map(name => ({ [name]: {} })),
      { diff: { changed: 'any' } },
      { diff: null },
      { before: 'any' },
      { expiresAt: 1 },
    ]
    expect(await Promise.all(lies.map(log))).toEqual(lies.map(() => 'denied'))
    // Firestore rules do not filter a query; they refuse it unless everything it could find may be
    // read. The editor may therefore list the log only when asking for their own entries.
    const own = { where: { actorUid: who }, latestBy: 'timestamp', limit: 200 }
    expect(await store.list('adminAuditLog', own)).not.toHaveLength(0)
  })
} else {
  // Registered as skipped, so that the test report shows that the rules went unchecked.
  test.skip('The rules were not tested: this machine lacks the Google Cloud CLI and its Firestore emulator', () => {})
}
