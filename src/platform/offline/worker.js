/* Keeps the app on the device. The build puts FILES in front of this: the app's files, each with the SHA-256 of its
   contents. Which version pages get is written beside the files, and does not depend on which worker runs: browsers
   take up to five minutes to change workers. */

const STORE = 'lyrivo-app'
/** Lists like FILES: of the version that pages run, and of a later one that has arrived whole. */
const CURRENT = '/lists/current'
const NEXT = '/lists/next'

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

async function dropOthers(store, list) {
  const places = Object.entries(list).map(file => placeOf(...file))
  const kept = new Set([CURRENT, ...places].map(place => new URL(place, location).href))
  for (const { url } of await store.keys()) if (!kept.has(url)) await store.delete(url)
  for (const name of await caches.keys()) if (name !== STORE) await caches.delete(name)
}

/** From here on pages get the version that has arrived. Resolves to whether there was one. */
async function moveOn(store) {
  const next = await readList(store, NEXT)
  if (!next) return false
  await writeList(store, CURRENT, next)
  await store.delete(NEXT)
  // Files that are just arriving must not be taken for old ones.
  void navigator.locks.request(STORE, { ifAvailable: true }, lock => lock && dropOthers(store, next))
  return true
}

const openPages = () => clients.matchAll({ type: 'window', includeUncontrolled: true })

async function answer(request) {
  const store = await caches.open(STORE)
  const isPage = request.mode === 'navigate'
  if (isPage && (await openPages()).length === 0) await moveOn(store)
  let list = await readList(store, CURRENT)
  if (!list && (await moveOn(store))) list = await readList(store, CURRENT)
  const { pathname } = new URL(request.url)
  // Every route of the app is the same page.
  const path = isPage && !/\.\w+$/.test(pathname) ? '/index.html' : pathname
  return (list?.[path] && (await store.match(placeOf(path, list[path])))) ?? fetch(request)
}

addEventListener('install', event => {
  event.waitUntil(navigator.locks.request(STORE, keepFiles))
})

addEventListener('fetch', event => {
  const { method, url, headers } = event.request
  const isOwn = new URL(url).origin === location.origin && !url.includes('/beats/')
  if (method === 'GET' && isOwn && !headers.has('range')) event.respondWith(answer(event.request))
})

/** A page that has just begun to load asks for the newer version, and gets it when no other page is open. */
addEventListener('message', event => {
  const renew = async () => {
    const others = (await openPages()).filter(({ id }) => id !== event.source.id)
    if (others.length === 0 && (await moveOn(await caches.open(STORE))))
      event.source.postMessage('load again')
  }
  event.waitUntil(renew())
})
