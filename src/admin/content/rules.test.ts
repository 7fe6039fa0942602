/** @jest-environment node */
import { Logger, SERVER_TIME } from '@/core'
import { AuditContext } from './AuditContext'
import type { AuditLogEntry } from './auditEntry'
import { AUDIT_LOG_COLLECTION } from './auditedWrite'
import { FirestoreService } from './FirestoreService'
import { revertAuditEntry } from './revert'

// The makers' writes against the real rules. What the rules refuse is tested beside the cloud's client.

const { connectFirebase } = jest.requireActual('@/core/cloud/firebase')
/**
 * The emulator's helper is a script outside the app. If findEmulator returns nothing, the suite
 * below is replaced by one skipped test whose name tells why.
 */
const { findEmulator, startEmulator, useRules } = require('../../../scripts/firestore-emulator')
const program = findEmulator()

jest.mock('@/core/cloud/firebase/sessionPersistence', () => ({
  sessionPersistence: jest.requireActual('firebase/auth').inMemoryPersistence,
}))
// On a busy machine the rules may take longer than a maker should wait.
jest.mock('@/platform/clock', () => ({
  ...jest.requireActual('@/platform/clock'),
  withTimeLimit: (work: Promise<unknown>) => work,
}))
// Where there is no page, nothing is kept.
jest.mock('@/platform/keyValue', () => ({
  keyValue: {
    get: async () => null,
    set: async () => {},
    keys: async () => [],
    removeMany: async () => {},
    watch() {},
  },
}))
/**
 * Jest lifts jest.mock calls to the top and lets their factories refer only to outer variables
 * whose names begin with "mock", so the prefix has to stay. getCloud reads the variable at each
 * call, which is how connect can change the user between tests.
 */
let mockCloud: ReturnType<typeof connectFirebase>
jest.mock('@/core/cloud/getCloud', () => ({ getCloud: async () => mockCloud }))

if (program) {
  let emulator: { port: number; stop: () => void }
  const makers = {
    owner: { role: 'owner' },
    partner: { role: 'partner', permissions: { beats: 'edit' } },
    marker: { role: 'partner', permissions: { preShipped: 'edit' } },
  }
  // Replaces the cloud's client and the audit actor together, so that both carry the same uid.
  // Without a uid there is neither a user nor an actor.
  const connect = (uid?: keyof typeof makers) => {
    const email = `${uid}@x`
    const user = uid && { sub: uid, email }
    mockCloud = connectFirebase(
      { apiKey: 'any', projectId: 'demo-lyrivo' },
      { host: '127.0.0.1', port: emulator.port, user },
    )
    AuditContext.setActor(uid ? { uid, email, role: makers[uid].role } : null)
  }

  // The order matters: the makers' records and the list are committed by a client without a user,
  // and only then does useRules put the rules in force.
  beforeAll(async () => {
    Logger.disableConsole()
    jest.requireActual('firebase/firestore/lite').setLogLevel('silent')
    emulator = await startEmulator(program)
    connect()
    // Each record's id is the key in makers, the same string that connect signs in as.
    const records = Object.entries(makers).map(([id, fields]) => ({
      kind: 'set',
      collection: 'adminUsers',
      id,
      fields: { email: `${id}@x`, ...fields },
    }))
    const list = {
      id: 'list',
      name: 'Kitchen',
      words: { cake: 1 },
      updatedAt: SERVER_TIME,
    }
    const listWrite = { kind: 'set', collection: 'wordListsV2', id: 'list', fields: list }
    await mockCloud.commit([...records, listWrite])
    await useRules(emulator.port)
  })
  // Every connect may have left an app behind, so all that are registered are closed before the
  // emulator stops.
  afterAll(async () => {
    const { deleteApp, getApps } = jest.requireActual('firebase/app')
    await Promise.all(getApps().map(deleteApp))
    emulator.stop()
  })

  test('a partner writes many at once, reads the own log, and is told where the rights end', async () => {
    connect('partner')
    // More than the twenty records that the rules may look up for one transaction.
    const beats = Array.from({ length: 40 }, (_, index) => ({ beatId: `B${index}`, url: 'x' }))
    expect(await FirestoreService.importBeats(beats)).toMatchObject({ success: 40 })
    await FirestoreService.softDeleteBeat('B1')
    const own = { where: { actorUid: 'partner' }, latestBy: 'timestamp', limit: 200 }
    // 40 imported beats and one soft deletion make 41 entries. The limit of 200 is well above
    // that, so it cannot cut the count.
    expect(await mockCloud.list(AUDIT_LOG_COLLECTION, own)).toHaveLength(41)
    // The partner's only permission is for beats. No artist "any" was written here, so this line
    // accepts any error, while the next one asks for the message about rights.
    await expect(FirestoreService.softDeleteArtist('any')).rejects.toThrow()
    await expect(FirestoreService.importArtist({ artistId: 'A' })).rejects.toThrow('no right')
  })

  test('an owner adds a member and takes it back, and stays owner', async () => {
    connect('owner')
    const record = { role: 'partner', email: 'new@x' }
    await FirestoreService.saveAdminUser('new', record, { merge: false, mustBeNew: true })
    const [found] = await mockCloud.list(AUDIT_LOG_COLLECTION, { where: { resourceId: 'new' } })
    // A listed document keeps its id beside its fields, but revert expects one flat entry. The
    // member was new, so the entry has no earlier version and reverting it deletes the record.
    await revertAuditEntry({ ...found.fields, id: found.id } as AuditLogEntry)
    expect(await mockCloud.get('adminUsers', 'new')).toBeNull()
    await expect(FirestoreService.deleteAdminUser('owner')).rejects.toThrow('no right')
  })

  test('whoever says what ships with the app changes and logs nothing else', async () => {
    connect('marker')
    // Both directions pass, because preShipped is the only field sent. Adding a name to the same
    // update has the whole write refused.
    await FirestoreService.updateWordList('list', { preShipped: true })
    await FirestoreService.updateWordList('list', { preShipped: false })
    await expect(FirestoreService.updateWordList('list', { preShipped: true, name: 'Mine' })).rejects.toThrow(
      'no right',
    )
    await expect(FirestoreService.updateWordList('gone', { preShipped: true })).rejects.toThrow('not exist')

    const own = { where: { actorUid: 'marker' }, latestBy: 'timestamp', limit: 200 }
    const [entry] = (await mockCloud.list(AUDIT_LOG_COLLECTION, own)) as { fields: AuditLogEntry }[]
    // Copies a real entry with the same changes in before and after, and commits it without
    // FirestoreService, so that the rules alone decide.
    const log = (changes: object) => {
      const { before, after } = entry?.fields ?? {}
      const fields = {
        ...entry?.fields,
        diff: { changed: ['preShipped'] },
        timestamp: SERVER_TIME,
        before: { ...before, ...changes },
        after: { ...after, ...changes },
      }
      return mockCloud.commit([{ kind: 'set', collection: AUDIT_LOG_COLLECTION, id: 'own', fields }])
    }
    // An owner who restores such an entry would write what it says.
    for (const lie of [{ name: 'Mine' }, { updatedAt: 1 }]) {
      await expect(log({ ...lie, preShipped: false })).rejects.toMatchObject({ reason: 'denied' })
    }
    // The same entry without the extra field is accepted. This shows that the refusals above came
    // from that field and not from the way the entry is built.
    await log({ preShipped: false })
  })
} else {
  test.skip('The writes were not tested against the rules: this machine lacks the Firestore emulator', () => {})
}
