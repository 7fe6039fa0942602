/** @jest-environment node */
import { deleteApp, getApps } from 'firebase/app'
import { testDocuments } from '../testCloudContract'
import type { Cloud } from '../types'
import { connectFirebase } from '.'

jest.mock('./sessionPersistence', () => ({
  sessionPersistence: jest.requireActual('firebase/auth').inMemoryPersistence,
}))

const {
  findEmulator,
  startEmulator,
  seedEmulator,
  useRules,
} = require('../../../../scripts/firestore-emulator')
const program = findEmulator()

// The emulator takes seconds for its first answers.
jest.setTimeout(60_000)

if (program) {
  let emulator: { port: number; stop: () => void }
  let cloud: Cloud

  // The client tells of every refusal.
  beforeEach(() => void jest.spyOn(console, 'warn').mockImplementation())
  beforeAll(async () => {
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
    await Promise.all(getApps().map(deleteApp))
    emulator.stop()
  })

  testDocuments(async () => cloud)

  test('the starter content can be written to a project', async () => {
    expect(seedEmulator(emulator.port)).toMatch(/documents written/)
    const beat = await cloud.get('beats', 'ZLT007')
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

  test('players read the content and nothing else, and write nothing', async () => {
    await useRules(emulator.port)
    const refusal = { reason: 'denied' }
    expect(await cloud.get('beats', 'ZLT007')).not.toBeNull()
    await expect(cloud.list('adminUsers')).rejects.toMatchObject(refusal)
    const write = { kind: 'delete', collection: 'beats', id: 'ZLT007' } as const
    await expect(cloud.commit([write])).rejects.toMatchObject(refusal)
  })
} else {
  test.skip('Cloud Firestore was not tested: this machine lacks the Google Cloud CLI and its Firestore emulator', () => {})
}
