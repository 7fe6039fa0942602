/* Keeps the app on the device. The build puts a table in front of this: TYPES, the type of a file by its ending. It also
   writes a list of the app's files, each with the SHA-256 of its contents. The host has it, so that a new version needs no
   new worker: Chromium does not answer pages that are asked for while it changes workers.

   Beside the files lie such lists, each written when all that it names has arrived. What pages get:
   - with a current and a next list, the current version, until a start finds no other page open and deletes its list;
   - with one of the two, that one;
   - with none, or with a device that does not answer, what the host has.
   None of this depends on which worker runs: browsers take up to five minutes to change workers. */

const STORE = 'lyrivo-app'
const LATEST = '/files.json'
const CURRENT = '/lists/current'
const NEXT = '/lists/next'
/** Of versions that other pages still run. */
const BEFORE = '/lists/before'
const LISTS = [CURRENT, NEXT, BEFORE]

const PAGE = '/index.html'

const AT_ONCE = 4
const LIMIT_MS = 120_000
const SILENCE_MS = 5_000

/** What fails has brought nothing. */
const forgiving =
  work =>
  (...given) =>
    work(...given).catch(() => undefined)

/** A file that two versions share is kept once. */
const placeOf = (path, hash) => new URL(`${path}?sha256=${encodeURIComponent(hash)}`, location).href

const read = forgiving((store, place) => store.match(place))
const readList = forgiving(async (store, name) => (await store.match(name))?.json())
const writeList = (store, name, list) => store.put(name, new Response(JSON.stringify(list)))

const typeOf = path => TYPES[/\.\w+$/.exec(path)?.[0]] ?? 'application/octet-stream'

/** The host's own may be wrong for a while, and would stay so here. */
const headersOf = path => ({
  'Content-Type': typeOf(path),
  'X-Content-Type-Options': 'nosniff',
  ...(path.endsWith('.html') && { 'Content-Security-Policy': "frame-ancestors 'self'" }),
})

/** Only the right contents resolve. Where the browser's own cache holds others, the host is asked again. */
async function fetchRight(path, hash) {
  const integrity = `sha256-${hash}`
  const request = cache =>
    fetch(path, { cache, integrity, priority: 'low', signal: AbortSignal.timeout(LIMIT_MS) })
  const { body } = await request('default').catch(() => request('reload'))
  return new Response(body, { headers: headersOf(path) })
}

/** Of the version that the host has now. */
async function fetchLatest() {
  const answer = await fetch(LATEST, { cache: 'no-cache', signal: AbortSignal.timeout(LIMIT_MS) })
  const files = await answer.json().catch(() => ({}))
  if (!files[PAGE]) throw new TypeError('The host has sent something else')
  return files
}

/** What has arrived stays, so that an attempt that broke off is continued by the next. */
async function fetchMissing(store, files) {
  const left = Object.entries(files)
  const work = async () => {
    for (let file = left.pop(); file; file = left.pop()) {
      const kept = await read(store, placeOf(...file))
      // The first workers kept the host's headers.
      if (kept?.headers.get('Content-Type') === typeOf(file[0])) continue
      await store.put(placeOf(...file), await fetchRight(...file))
    }
  }
  await Promise.all(Array.from({ length: AT_ONCE }, work))
}

async function dropOldFiles(store, latest) {
  const lists = await Promise.all(LISTS.map(name => readList(store, name)))
  const files = [latest, ...lists].flatMap(list => Object.entries(list ?? {}))
  const kept = new Set(files.map(file => placeOf(...file)))
  for (const { url } of await store.keys()) {
    if (!kept.has(url) && !LISTS.includes(new URL(url).pathname)) await store.delete(url)
  }
}

/** Makes the host's version whole: a new one, or one of which the browser has lost a part. */
async function completeCopy() {
  const latest = await fetchLatest()
  const store = await caches.open(STORE)
  await dropOldFiles(store, latest)
  await fetchMissing(store, latest)
  const [current, next] = [await readList(store, CURRENT), await readList(store, NEXT)]
  if (JSON.stringify(next ?? current) === JSON.stringify(latest)) return
  if (next && !current) await writeList(store, CURRENT, next)
  await writeList(store, NEXT, latest)
}

/** Resolves to whether another attempt may bring more: after failures of the line, not of the device. */
const keepFiles = () =>
  navigator.locks.request(STORE, completeCopy).then(
    () => false,
    ({ name }) => name === 'TypeError' || name === 'TimeoutError',
  )

async function isWhole(store, list) {
  const kept = new Set((await store.keys()).map(({ url }) => url))
  return Object.entries(list).every(file => kept.has(placeOf(...file)))
}

/** From here on pages get the version that has arrived. Resolves to whether there was one. */
const moveOn = forgiving(async isOldOneInUse => {
  const store = await caches.open(STORE)
  if (!isOldOneInUse) await store.delete(BEFORE)
  const [current, next] = [await readList(store, CURRENT), await readList(store, NEXT)]
  if (!current || !next || !(await isWhole(store, next))) return false
  if (isOldOneInUse) await keepBefore(store, current)
  return store.delete(CURRENT) // a full device allows that
})

/** Without room the other pages ask the host. */
const keepBefore = forgiving(async (store, list) =>
  writeList(store, BEFORE, { ...(await readList(store, BEFORE)), ...list }),
)

/** A version that has lost a part and cannot be made whole would shut players out for ever: they get the host's. */
const makeWay = forgiving(async () => {
  const latest = await fetchLatest() // without the host the copy stays as it is
  const store = await caches.open(STORE)
  for (const name of [CURRENT, NEXT]) {
    const list = await readList(store, name)
    if (!list || JSON.stringify(list) === JSON.stringify(latest)) continue
    if (!(await isWhole(store, list))) await store.delete(name)
  }
})

const findFile = forgiving(async path => {
  const store = await caches.open(STORE)
  for (const name of LISTS) {
    const hash = (await readList(store, name))?.[path]
    const kept = hash && (await read(store, placeOf(path, hash)))
    if (kept) return kept
  }
})

const pathOf = url => {
  const { pathname } = new URL(url)
  return pathname === '/' ? PAGE : pathname
}

/** The host has other pages too. */
async function pagesOfTheApp(except) {
  const pages = await clients.matchAll({ type: 'window', includeUncontrolled: true })
  return pages.filter(({ id, url }) => id !== except?.id && pathOf(url) === PAGE)
}

/** How long the cache may look for a file before the host is asked as well. A silent one is not waited for again. */
let patienceMs = SILENCE_MS

async function lookUp(path, isPage) {
  if (isPage && path === PAGE && (await pagesOfTheApp()).length === 0) await moveOn(false)
  const kept = await findFile(path)
  patienceMs = SILENCE_MS
  return kept
}

async function answer(request) {
  const path = pathOf(request.url)
  const isPage = request.mode === 'navigate'
  const looking = lookUp(path, isPage)
  const kept = await Promise.race([looking, new Promise(done => setTimeout(done, patienceMs, 'silent'))])
  if (kept === 'silent') patienceMs = 0
  else if (kept) return kept
  try {
    const asked = fetch(request)
    // The host may have moved on, and lack the parts of a page that came from a slow cache: some then send a page.
    const isRight = ({ status, headers }) =>
      status < 400 && (isPage || !/html/.test(headers.get('Content-Type')))
    const found = asked.then(file => (isRight(file) ? file : Promise.reject(file)))
    return await Promise.any([found, looking.then(late => late ?? asked)])
  } catch (error) {
    const app = isPage && (await findFile(PAGE))
    if (app) return app
    throw error
  }
}

const MESSAGES = {
  /** From a page that has just begun to load. It gets the newer version when no other page is open. */
  async begin({ source }) {
    if (patienceMs === 0) return // the host's page is open already when a silent cache answers
    const others = await pagesOfTheApp(source)
    if (others.length === 0 && (await moveOn(false))) source.postMessage('load again')
  },

  /** From a page that has all it needs by now. */
  async keep({ source }) {
    source.postMessage((await keepFiles()) ? 'ask again' : 'done')
  },

  /**
   * From a page that cannot go on without a newer version: it hears whether there is one. Pages of the first versions
   * send this without a port, in place of both others.
   */
  async renew(event) {
    const [port] = event.ports
    if (!port) await MESSAGES.begin(event)
    await keepFiles()
    if (!port) return
    const hasCome = await moveOn((await pagesOfTheApp(event.source)).length > 0)
    if (!hasCome) await makeWay()
    port.postMessage(hasCome)
  },
}

addEventListener('install', event => {
  skipWaiting()
  // Without its files a worker does no harm, and it may mend what the one before could not.
  event.waitUntil(keepFiles())
})

addEventListener('fetch', event => {
  const { method, url, headers } = event.request
  const isOwn = new URL(url).origin === location.origin && !/\/(artists|beats)\//.test(url)
  if (method === 'GET' && isOwn && !headers.has('range')) event.respondWith(answer(event.request))
})

addEventListener('message', event => event.waitUntil(MESSAGES[event.data](event)))
