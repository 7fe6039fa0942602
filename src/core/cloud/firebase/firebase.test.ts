/** @jest-environment node */
import { deleteApp, getApps } from 'firebase/app'
import { setLogLevel } from 'firebase/firestore/lite'
import { testDocuments } from '../testCloudContract'
import type { Cloud } from '../types'
import { connectFirebase } from '.'

jest.mock('./sessionPersistence', () => ({
  sessionPersistence: jest.requireActual('firebase/auth').inMemoryPersistence,
}))

const { findEmulator, startEmulator, seedEmulator } = require('../../../../scripts/firestore-emulator')
const program = findEmulator()

// The emulator takes seconds for its first answers.
jest.setTimeout(60_000)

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
} else {
  test.skip('Cloud Firestore was not tested: this machine lacks the Google Cloud CLI and its Firestore emulator', () => {})
}
