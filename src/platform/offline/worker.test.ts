/** @jest-environment node */
const { createHash } = require('node:crypto')
const { readFileSync } = require('node:fs')

const SOURCE = readFileSync('src/platform/offline/worker.js', 'utf8')
const TYPES = { '.html': 'text/html', '.js': 'text/javascript' }
const ORIGIN = 'https://lyrivo.test'

type Files = Record<string, string>
type Handler = (event: object) => void

const version = (number: number): Files => ({
  '/index.html': `page ${number}`,
  [`/code-${number}.js`]: `code ${number}`,
  '/logo.png': 'a ball',
})

const hashOf = (contents: string) => createHash('sha256').update(contents).digest('base64')
const hrefOf = (place: string) => new URL(place, ORIGIN).href

/** A browser and the app's host. What a worker has kept stays when the next one comes. */
class Device {
  host: Files = {}
  otherPages: Files = {}
  isOnline = true
  isFull = false
  /** On their way here. */
  changesFiles = false
  tabs: { id: string; url: string; postMessage(data: unknown): void }[] = []
  /** Before each call of the cache. It may throw, or keep it waiting. */
  onCall: () => unknown = () => {}
  private readonly kept = new Map<string, { contents: string; type: string }>()
  private handlers: Record<string, Handler> = {}

  private readonly call = async <T>(work: () => T) => {
    await this.onCall()
    return work()
  }

  private readonly store = {
    match: (place: string) =>
      this.call(() => {
        const kept = this.kept.get(hrefOf(place))
        return kept && new Response(kept.contents, { headers: { 'Content-Type': kept.type } })
      }),
    put: async (place: string, response: Response) => {
      const contents = await response.text()
      const type = response.headers.get('Content-Type') ?? ''
      return this.call(() => {
        if (this.isFull) throw new Error('No room')
        this.kept.set(hrefOf(place), { contents, type })
      })
    },
    delete: (place: string) => this.call(() => this.kept.delete(hrefOf(place))),
    keys: () => this.call(() => Array.from(this.kept.keys(), url => ({ url }))),
  }

  private readonly fetch = async (asked: string | { url: string }, { integrity = '' } = {}) => {
    const { pathname } = new URL(typeof asked === 'string' ? asked : asked.url, ORIGIN)
    const hashes = Object.entries(this.host).map(([path, contents]) => [path, hashOf(contents)])
    const files: Files = {
      ...this.host,
      ...this.otherPages,
      '/files.json': JSON.stringify(Object.fromEntries(hashes)),
    }
    const contents = files[pathname === '/' ? '/index.html' : pathname]
    const hash = contents && !this.changesFiles && hashOf(contents)
    const isRight = !integrity || integrity === `sha256-${hash}`
    if (!this.isOnline || !isRight) throw new TypeError('Failed to fetch')
    return new Response(contents, { status: contents ? 200 : 404 })
  }

  lose(path: string) {
    for (const url of this.kept.keys()) if (url.includes(path)) this.kept.delete(url)
  }

  countFiles = () => Array.from(this.kept.keys()).filter(url => url.includes('sha256')).length

  /** The browser has found the worker that lies on the host. */
  async update() {
    const surroundings = {
      TYPES,
      caches: { open: () => this.call(() => this.store) },
      clients: { matchAll: async () => this.tabs },
      location: new URL(ORIGIN),
      navigator: { locks: { request: (_: string, work: () => unknown) => work() } },
      fetch: this.fetch,
      skipWaiting() {},
      addEventListener: (name: string, handler: Handler) => Object.assign(this.handlers, { [name]: handler }),
    }
    new Function(...Object.keys(surroundings), SOURCE)(...Object.values(surroundings))
    await this.tell('install')
  }

  private async tell(name: string, event = {}) {
    let work: unknown
    this.handlers[name]?.({ ...event, waitUntil: (promise: unknown) => (work = promise) })
    await work
  }

  async read(path: string, mode = 'no-cors') {
    let answer: Promise<Response> | undefined
    const request = { method: 'GET', url: hrefOf(path), mode, headers: new Headers() }
    this.handlers.fetch?.({ request, respondWith: (response: Promise<Response>) => (answer = response) })
    return (await answer)?.text()
  }

  /** Resolves to the version that a new tab runs; 0 when a part is missing. */
  async open() {
    const heard: unknown[] = []
    const tab = { id: String(Math.random()), url: hrefOf('/'), postMessage: heard.push.bind(heard) }
    const load = async () => {
      const number = /\d/.exec((await this.read('/', 'navigate')) ?? '')?.[0]
      const code = await this.read(`/code-${number}.js`).catch(() => null)
      return code === `code ${number}` ? Number(number) : 0
    }
    let running = await load()
    this.tabs.push(tab)
    await this.tell('message', { data: 'begin', source: tab, ports: [] })
    if (heard.includes('load again')) running = await load()
    if (running > 0) await this.tell('message', { data: 'keep', source: tab, ports: [] })
    return running
  }

  renew = (source?: object) => this.tell('message', { data: 'renew', source, ports: [{ postMessage() {} }] })

  /** Opens the app in the only tab. Where that fails the player presses "Try again", once. */
  async start() {
    this.tabs = []
    const running = await this.open()
    if (running > 0) return running
    await this.update()
    await this.renew(this.tabs[0])
    this.tabs = []
    return this.open()
  }
}

beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] }))

/** It has run version 1, and keeps version 2 for the next start. */
async function withNextVersion(): Promise<Device> {
  const device = new Device()
  device.host = version(1)
  await device.update()
  await device.start()
  device.host = version(2)
  await device.update()
  return device
}

async function liveThroughUpdate(device: Device) {
  device.host = version(1)
  await device.update()
  const starts = [await device.start(), await device.start()]
  device.host = version(2)
  starts.push(await device.start())
  await device.update()
  starts.push(await device.start())
  return starts
}

test.each([
  ['once', (call: number, failing: number) => call === failing],
  ['from some day on', (call: number, failing: number) => call >= failing],
])('a cache that fails %s, in whatever call, keeps nobody out and is whole afterwards', async (_, fails) => {
  const undisturbed = new Device()
  let calls = 0
  undisturbed.onCall = () => void calls++
  expect(await liveThroughUpdate(undisturbed)).toEqual([1, 1, 1, 2])
  for (let failing = 1; failing <= calls; failing++) {
    const device = new Device()
    let call = 0
    device.onCall = () => {
      if (fails(++call, failing)) throw new Error('Not now')
    }
    expect(await liveThroughUpdate(device)).not.toContain(0)
    device.onCall = () => {}
    for (let start = 0; start < 2; start++) await device.start()
    device.isOnline = false
    expect([await device.start(), await device.start()]).toEqual([2, 2])
    expect(device.countFiles()).toBe(Object.keys(version(2)).length)
  }
})

test('a page keeps its own version while another, which cannot go on without it, gets the next', async () => {
  const device = await withNextVersion()
  expect(await device.open()).toBe(1)
  await device.renew(device.tabs[1])
  expect(await device.read('/code-1.js')).toBe('code 1')
  expect(await device.open()).toBe(2)
})

test("the host's other pages come from it, hold up no new version, and are replaced by the app only offline", async () => {
  const device = await withNextVersion()
  device.otherPages['/privacy/'] = 'What we keep'
  device.tabs = [{ id: 'forgotten', url: hrefOf('/privacy/'), postMessage() {} }]
  expect(await device.open()).toBe(2)
  expect(await device.read('/privacy/', 'navigate')).toBe('What we keep')
  device.isOnline = false
  expect(await device.read('/privacy/', 'navigate')).toBe('page 2')
})

test('a new version that has lost a part does not begin', async () => {
  const device = await withNextVersion()
  device.lose('/code-2.js')
  device.isOnline = false
  expect(await device.start()).toBe(1)
})

test.each([
  ['new files arrive changed', 'changesFiles'],
  ['the device is full', 'isFull'],
] as const)("the host's version replaces one that has lost a part, while %s", async (_, trouble) => {
  const device = new Device()
  device.host = version(1)
  await device.update()
  device.lose('/code-1.js')
  device.host = version(2)
  device[trouble] = true
  device.isOnline = false
  const count = device.countFiles()
  expect(await device.start()).toBe(0)
  expect(device.countFiles()).toBe(count)
  device.isOnline = true
  expect(await device.start()).toBe(2)
})

test('the host helps out where the cache keeps silent, and the cache where it was only slow', async () => {
  const device = new Device()
  device.host = version(1)
  await device.update()
  device.host = version(2)
  /** What a request brings, for which the cache answers again after a while. */
  const readSlowly = async (silenceMs: number, path: string, mode?: string) => {
    let end = () => {}
    const silence = new Promise<void>(done => (end = done))
    device.onCall = () => silence
    const contents = device.read(path, mode)
    await jest.advanceTimersByTimeAsync(silenceMs)
    end()
    return contents
  }
  expect(await readSlowly(5000, '/code-1.js')).toBe('code 1') // the host has it no more
  expect(await readSlowly(1000, '/', 'navigate')).toBe('page 1')
  expect(await readSlowly(5000, '/', 'navigate')).toBe('page 2')
  device.isOnline = false
  expect(await readSlowly(60_000, '/', 'navigate')).toBe('page 1')
  expect(await readSlowly(60_000, '/code-1.js')).toBe('code 1')

  device.isOnline = true
  device.onCall = () => new Promise(() => {})
  const page = device.read('/', 'navigate')
  await jest.advanceTimersByTimeAsync(5000)
  expect(await page).toBe('page 2')
  const code = device.read('/code-2.js')
  await jest.advanceTimersByTimeAsync(0)
  expect(await code).toBe('code 2')
})
