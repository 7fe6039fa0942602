// The web build from a host whose beats arrive whole, in part, as a page, or not at all.
import { readFileSync } from 'node:fs'
import { serve } from '../../scripts/serve.mjs'

export const BEAT = readFileSync(new URL('click-120.mp3', import.meta.url))

const BUILT_IN = 'ZLT007'

/** Numbers from 0 to 1 that are the same on every run. */
export function numbersFrom(seed) {
  let state = seed
  return () => {
    state = (state * 1_664_525 + 1_013_904_223) % 2 ** 32
    return state / 2 ** 32
  }
}

const PAGE = '<!doctype html><title>Not here</title>'

/** Slowly enough for the page to be closed meanwhile. */
function send(response, body, end) {
  const part = Math.ceil(body.length / 8)
  const timer = setInterval(() => {
    response.write(body.subarray(0, part))
    body = body.subarray(part)
    if (body.length > 0 && !response.destroyed) return
    clearInterval(timer)
    end()
  }, 20)
}

const ANSWERS = {
  whole(response) {
    response.writeHead(200, { 'Content-Length': BEAT.length })
    send(response, BEAT, () => response.end())
  },
  cut(response, random) {
    response.writeHead(200, { 'Content-Length': BEAT.length })
    send(response, BEAT.subarray(0, random() * BEAT.length), () => response.destroy())
  },
  cutWithoutLength(response, random) {
    response.writeHead(200)
    send(response, BEAT.subarray(0, random() * BEAT.length), () => response.destroy())
  },
  page: response => response.writeHead(200, { 'Content-Type': 'text/html' }).end(PAGE),
  missing: response => response.writeHead(404).end(PAGE),
  empty: response => response.writeHead(200, { 'Content-Length': 0 }).end(),
}
const KINDS = [ANSWERS.whole, ANSWERS.whole, ...Object.values(ANSWERS)]

export async function serveBrokenly(seed) {
  const random = numbersFrom(seed)
  const host = { isDown: false, url: '', close: () => {} }
  const server = await serve('dist', 0, (pathname, response) => {
    if (!pathname.startsWith('/beats/')) return false
    if (host.isDown) response.writeHead(503).end()
    else KINDS[Math.floor(random() * KINDS.length)](response, random)
    return true
  })
  host.url = `http://localhost:${server.address().port}/`
  host.close = () => {
    server.closeAllConnections()
    server.close()
  }
  return host
}

/** Lets a new player's beats arrive for a while, closes the page and says what is wrong after the next start. */
export async function interruptDownloads(context, host, waitMs) {
  host.isDown = false
  const page = await context.newPage()
  const firstBeat = page.waitForRequest(/\/beats\//)
  await page.goto(host.url)
  await firstBeat
  await page.waitForTimeout(waitMs)
  await page.close()

  host.isDown = true
  const reopened = await context.newPage()
  await reopened.goto(host.url)
  await reopened.getByRole('button').first().waitFor()
  const { sizes, downloaded } = await reopened.evaluate(readBeatsOnDevice)
  await reopened.close()
  const arrived = Object.keys(sizes).filter(name => name.endsWith('.mp3') && !name.startsWith(BUILT_IN))
  return {
    arrived: arrived.length,
    broken: arrived.filter(name => sizes[name] !== BEAT.length),
    absent: downloaded.filter(beatId => !(`${beatId}.mp3` in sizes)),
  }
}

/** What lies among the beats on the device, and which of them count as downloaded. */
async function readBeatsOnDevice() {
  const resultOf = request =>
    new Promise((resolve, reject) => {
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => reject(request.error)
    })
  const database = await resultOf(indexedDB.open('lyrivo-files'))
  const files = database.transaction('files').objectStore('files')
  const [keys, blobs] = await Promise.all([resultOf(files.getAllKeys()), resultOf(files.getAll())])
  database.close()
  const beats = keys.map((key, index) => [key, blobs[index].size]).filter(([key]) => key.includes('/beats/'))
  const flags = JSON.parse(localStorage.getItem('@Lyrivo:downloadedBeats') ?? '{}').beats ?? {}
  return {
    sizes: Object.fromEntries(beats.map(([key, size]) => [key.split('/').pop(), size])),
    downloaded: Object.keys(flags).filter(beatId => flags[beatId]),
  }
}
