/** @jest-environment node */
import { AuthService, Logger } from '@/core'
import { SETTINGS } from '@/platform/build'
import { invalidateR2Cache, listR2, uploadR2 } from './r2Client'

const { spawn } = require('node:child_process')
const { mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } = require('node:fs')
const { tmpdir } = require('node:os')
const { join } = require('node:path')

// Against the real server over a folder.

// Where there is no page, nothing is kept.
jest.mock('@/platform/keyValue', () => ({
  keyValue: {
    get: async () => null,
    set: async () => {},
    remove: async () => {},
    keys: async () => [],
    watch() {},
  },
}))

let folder: string
let server: ReturnType<typeof spawn>

beforeAll(async () => {
  Logger.disableConsole()
  folder = mkdtempSync(join(tmpdir(), 'media-'))
  mkdirSync(join(folder, 'nova/live'), { recursive: true })
  mkdirSync(join(folder, 'announcements'))
  for (const name of ['nova/a b.mp3', 'nova/live/c.MP3', 'nova/cover.png', 'top.pdf', '.hidden']) {
    writeFileSync(join(folder, name), name)
  }
  symlinkSync(tmpdir(), join(folder, 'exit'))
  server = spawn('node', ['scripts/media-server.mjs', folder], {
    env: { ...process.env, PORT: '0', EXPO_PUBLIC_FIREBASE_PROJECT_ID: '' },
  })
  const address = await new Promise<string>(resolve => {
    server.stdout.on('data', (text: unknown) => resolve(/http\S+/.exec(String(text))?.[0] ?? ''))
  })
  SETTINGS.r2WorkerUrl = `${address}/`
})
afterAll(() => {
  server.kill()
  rmSync(folder, { recursive: true })
})
beforeEach(async () => {
  invalidateR2Cache()
  await AuthService.signIn('owner@lyrivo.example', 'owner')
})

const keys = async (request: Parameters<typeof listR2>[0]) =>
  (await listR2(request)).files.map(({ key }) => key)

test('the store is listed by folder and ending', async () => {
  expect(await listR2()).toMatchObject({
    folders: ['announcements', 'nova'],
    files: [{ key: 'top.pdf', size: 7 }],
  })
  expect(await keys({ prefix: 'nova/', suffix: '.mp3' })).toEqual(['nova/a b.mp3', 'nova/live/c.MP3'])
  expect(await listR2({ prefix: 'nobody/' })).toEqual({ files: [], folders: [], nextCursor: null })
  const [file] = (await listR2({ prefix: 'nova/' })).files
  const response = await fetch(file?.publicUrl ?? '', { headers: { Range: 'bytes=5-5' } })
  expect([response.status, await response.text()]).toEqual([206, 'a'])
})

test('an answer counts for a minute, until it is asked for anew or something is uploaded to its folder', async () => {
  const requests = jest.spyOn(globalThis, 'fetch')
  await listR2({ prefix: 'new/' })
  await listR2({ prefix: 'new/' })
  expect(requests).toHaveBeenCalledTimes(1)
  await listR2({ prefix: 'new/', force: true })
  expect(requests).toHaveBeenCalledTimes(2)
  await uploadR2({ key: 'new/song.mp3', body: new Blob(['one']) })
  expect(await keys({ prefix: 'new/' })).toEqual(['new/song.mp3'])
})

test('a file is replaced only when asked, and no key leads out of the folder', async () => {
  const upload = (key: string, text: string, overwrite?: boolean) =>
    uploadR2({ key, body: new Blob([text]), overwrite })
  await upload('songs/one.mp3', 'first')
  await expect(upload('songs/one.mp3', 'second')).rejects.toThrow(/^A file with that key already exists/)
  expect(readFileSync(join(folder, 'songs/one.mp3'), 'utf8')).toBe('first')
  await upload('songs/one.mp3', 'third', true)
  expect(readFileSync(join(folder, 'songs/one.mp3'), 'utf8')).toBe('third')
  for (const key of [
    '../out.mp3',
    'a/../../out.mp3',
    '/out.mp3',
    'a//b',
    '.hidden',
    'a\\..\\b',
    'exit/out.mp3',
  ]) {
    await expect(upload(key, 'x')).rejects.toThrow('R2 upload failed (400)')
  }
})

test('only makers get in, and only from this machine', async () => {
  const ask = (headers: Record<string, string>) =>
    fetch(`${SETTINGS.r2WorkerUrl}list`, { headers }).then(response => response.status)
  const Authorization = 'Bearer embedded:owner'
  expect(await ask({})).toBe(401)
  expect(await ask({ Authorization, Origin: 'https://elsewhere.example' })).toBe(403)
  expect(await ask({ Authorization, Origin: 'http://localhost:8090' })).toBe(200)
  await AuthService.signOut()
  await expect(listR2()).rejects.toThrow('Sign in to the DMS first.')
})

test('six listings run at a time, the latest first; each has its own eight seconds', async () => {
  jest.useFakeTimers()
  const sent: string[] = []
  jest.spyOn(globalThis, 'fetch').mockImplementation((address, options) => {
    sent.push(new URL(String(address)).searchParams.get('prefix') ?? '')
    return new Promise((_, reject) => {
      options?.signal?.addEventListener('abort', () => reject(new Error('aborted')))
    })
  })
  const listings = Array.from({ length: 8 }, (_, index) =>
    listR2({ prefix: `${index}/` }).catch((error: Error) => error.message),
  )
  await jest.advanceTimersByTimeAsync(7999)
  expect(sent).toEqual(['0/', '1/', '2/', '3/', '4/', '5/'])
  await jest.advanceTimersByTimeAsync(1)
  expect(sent.slice(6)).toEqual(['7/', '6/'])
  await jest.advanceTimersByTimeAsync(8000)
  expect(new Set(await Promise.all(listings))).toEqual(new Set(['R2 list request timed out after 8000ms']))
  jest.useRealTimers()
})
