/** @jest-environment node */
import { deleteApp, getApps } from 'firebase/app'
import { setLogLevel } from 'firebase/firestore/lite'
import { testDocuments } from '../testCloudContract'
import type { Cloud } from '../types'
import { connectFirebase } from '.'

jest.mock('@/platform/keyValue', () => ({})) // needs a browser
jest.mock('./sessionPersistence', () => ({
  sessionPersistence: jest.requireActual('firebase/auth').inMemoryPersistence,
}))

const { findEmulator, startEmulator, seedEmulator } = require('../../../../scripts/firestore-emulator')
/**
 * Nothing found here means that the whole suite shrinks to the one skipped test at the end, which
 * keeps the gap visible in the report.
 */
const program = findEmulator()

if (program) {
  let emulator: { port: number; stop: () => void }
  let cloud: Cloud

  beforeAll(async () => {
    setLogLevel('silent') // the client tells of every refusal
    emulator = await startEmulator(program)
    cloud = connectFirebase(
      { apiKey: 'any', projectId: 'demo-lyrivo' },
      {
        host: '127.0.0.1',
        port: emulator.port,
      },
    )
  })
  afterAll(async () => {
    // The clients close first, while the emulator they talk to is still running.
    await Promise.all(getApps().map(deleteApp))
    emulator.stop()
  })

  // One emulator and one connection serve all tests, so documents written by one are still there
  // for the next.
  testDocuments(async () => cloud)

  test('the starter content fills what is empty in a project, and whoever is named becomes an owner', async () => {
    const ours = { kind: 'set', collection: 'artists', id: 'OUR', fields: { artistName: 'Ours' } } as const
    const partner = {
      kind: 'set',
      collection: 'adminUsers',
      id: 'first',
      fields: { role: 'partner' },
    } as const
    await cloud.commit([ours, partner])
    // The pattern wants a digit other than 0 at the start of the number, so a seeding that wrote
    // nothing fails here.
    expect(seedEmulator(emulator.port)).toMatch(/[1-9]\d* documents written/)
    // A collection that already holds something gets no starter documents.
    expect((await cloud.list('artists')).map(({ id }) => id)).toEqual(['OUR'])
    expect((await cloud.get('adminUsers', 'first'))?.fields.role).toBe('owner')
    await cloud.commit([{ kind: 'delete', collection: 'beats', id: 'A001' }])
    // The anchor matters: without it, `10 documents written` would match as well. One deleted beat
    // does not make the collection empty, so it stays deleted.
    expect(seedEmulator(emulator.port)).toMatch(/^0 documents written/)
    expect(await cloud.get('beats', 'A001')).toBeNull()
    const beat = await cloud.get('beats', 'ZLT007')
    // The stored address is a full one, no longer the short path beside the beats.
    expect(beat?.fields).toMatchObject({
      beatTitle: 'Velmora',
      url: 'https://beats.example/beats/ZLT007.mp3',
    })
    const lists = await cloud.list('wordListsV2')
    expect(lists.find(({ id }) => id === 'elementary')?.fields.words).toContainEqual({
      word: 'no',
      familyId: 1,
    })
  })
} else {
  test.skip('Cloud Firestore was not tested: this machine lacks the Google Cloud CLI and its Firestore emulator', () => {})
}
