/* Keeps the app on the device. The build puts FILES in front of this: the app's files, each with the SHA-256 of its
   contents. Which version pages get is written beside the files, and does not depend on which worker runs: browsers
   take up to five minutes to change workers. */

const STORE = 'lyrivo-app'
/** Lists like FILES: of the version that pages run, and of a later one that has arrived whole. */
const CURRENT = '/lists/current'
const NEXT = '/lists/next'
/** And of those before, while a page may still run them. */
const BEFORE = '/lists/before'

const AT_ONCE = 4
const LIMIT_MS = 120_000

/** A file that two versions share is kept once. */
const placeOf = (path, hash) => `${path}?sha256=${encodeURIComponent(hash)}`

const readList = async (store, name) => (await store.match(name))?.json()
const writeList = (store, name, list) => store.put(name, new Response(JSON.stringify(list)))

/** Only the right contents resolve. Where the browser's own cache holds others, the host is asked again. */
async function fetchRight(path, hash) {
  const integrity = `sha256-${hash}`
  const request = cache =>
    fetch(path, { cache, integrity, priority: 'low', signal: AbortSignal.timeout(LIMIT_MS) })
  const response = await request('default').catch(() => request('reload'))
  // No page may be opened with an answer that was redirected.
  return response.redirected ? new Response(response.body, { headers: response.headers }) : response
}

/** What has arrived stays, so that an attempt that broke off is continued by the next. */
async function keepFiles() {
  const store = await caches.open(STORE)
  const left = Object.entries(FILES)
  const work = async () => {
    for (let file = left.pop(); file; file = left.pop()) {
      const place = placeOf(...file)
      if (!(await store.match(place))) await store.put(place, await fetchRight(...file))
    }
  }
  await Promise.all(Array.from({ length: AT_ONCE }, work))
  await writeList(store, NEXT, FILES)
}

async function dropOthers(store) {
  const lists = await Promise.all([CURRENT, BEFORE].map(name => readList(store, name)))
  const places = lists.flatMap(list => Object.entries(list ?? {}).map(file => placeOf(...file)))
  const kept = new Set([CURRENT, BEFORE, ...places].map(place => new URL(place, location).href))
  for (const { url } of await store.keys()) if (!kept.has(url)) await store.delete(url)
  for (const name of await caches.keys()) if (name !== STORE) await caches.delete(name)
}

/** From here on pages get the version that has arrived. Resolves to whether there was one. */
async function moveOn(store, isOldOneInUse) {
  const next = await readList(store, NEXT)
  const hasOldOnes = !isOldOneInUse && (await store.delete(BEFORE))
  if (next) {
    if (isOldOneInUse) {
      const before = { ...(await readList(store, BEFORE)), ...(await readList(store, CURRENT)) }
      await writeList(store, BEFORE, before)
    }
    await writeList(store, CURRENT, next)
    await store.delete(NEXT)
  }
  if (next || hasOldOnes) {
    // Files that are just arriving must not be taken for old ones.
    void navigator.locks.request(STORE, { ifAvailable: true }, lock => lock && dropOthers(store))
  }
  return next !== undefined
}

const openPages = () => clients.matchAll({ type: 'window', includeUncontrolled: true })

async function answer(request) {
  const store = await caches.open(STORE)
  const isPage = request.mode === 'navigate'
  const isFirst = isPage && (await openPages()).length === 0
  if (isFirst || !(await store.match(CURRENT))) await moveOn(store)
  const { pathname } = new URL(request.url)
  // Every route of the app is the same page.
  const path = isPage && !/\.\w+$/.test(pathname) ? '/index.html' : pathname
  for (const name of [CURRENT, BEFORE]) {
    const hash = (await readList(store, name))?.[path]
    const kept = hash && (await store.match(placeOf(path, hash)))
    if (kept) return kept
  }
  return fetch(request)
}

addEventListener('install', event => {
  event.waitUntil(navigator.locks.request(STORE, keepFiles))
})

addEventListener('fetch', event => {
  const { method, url, headers } = event.request
  const isOwn = new URL(url).origin === location.origin && !url.includes('/beats/')
  if (method === 'GET' && isOwn && !headers.has('range')) event.respondWith(answer(event.request))
})

/**
 * A page that has just begun to load asks for the newer version, and gets it when no other page is open. One that
 * cannot go on without it gets it all the same, and hears whether there is one.
 */
addEventListener('message', event => {
  const [port] = event.ports
  const renew = async () => {
    const others = (await openPages()).filter(({ id }) => id !== event.source.id)
    const hasMoved =
      (port || others.length === 0) && (await moveOn(await caches.open(STORE), others.length > 0))
    if (port) port.postMessage(hasMoved)
    else if (hasMoved) event.source.postMessage('load again')
  }
  event.waitUntil(renew())
})
