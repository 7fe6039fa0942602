// The beat library with 2,000 beats on a slow phone, and how soon a press on one of them is heard.
import { figure, quantile, shares } from './_figures.mjs'
import { allBeats, openVibes, slowDown, withPage } from './_page.mjs'

/** The first letter runs code that the browser has yet to prepare. Up to here an answer seems to come at once. */
const FELT_MS = 100
const COUNT = 2000
const ARTISTS = 100
const PASSES = 10
const SOUNDS = 5
const GENRES = ['Boom Bap', 'Trap', 'Drill', 'Funk', 'Chill', 'Old School']

const beats = Array.from({ length: COUNT }, (_, index) => ({
  beatId: `B${String(index % ARTISTS).padStart(2, '0')}${String(index).padStart(4, '0')}`,
  beatTitle: `${GENRES[index % 6]} number ${index}`,
  beatArtist: `Artist ${index % ARTISTS}`,
  beatBpm: 60 + (index % 130),
  beatGenres: [GENRES[index % 6], GENRES[(index + 1) % 6]],
  beatMoods: ['Dark'],
  beatDropMs: 2000,
  beatEndMs: 60_000,
  releaseDate: '2025-01-01',
  url: `/beats/${index}.mp3`,
}))

/** The first artist's stand at the top of the list. */
const playedBeats = beats.filter((_, index) => index % ARTISTS === 0).slice(0, SOUNDS)

/** Runs in a page of the same host, before the app is opened: everything lies on the device. */
async function fillDevice({ beats, played }) {
  // The others are silent and small, but do play: the app would look through its queue for one that does.
  const frame = new Uint8Array(72) // of 72 ms
  frame.set([0xff, 0xe3, 0x18, 0xc4])
  const silence = new Blob(Array.from({ length: 420 }, () => frame))
  const sound = await (await fetch('/beats/A001.mp3')).blob()
  const database = await new Promise(resolve => {
    const request = indexedDB.open('lyrivo-files')
    request.onupgradeneeded = () => request.result.createObjectStore('files')
    request.onsuccess = () => resolve(request.result)
  })
  const work = database.transaction('files', 'readwrite')
  const files = work.objectStore('files')
  const catalogue = { v: 1, timestamp: Date.now(), count: beats.length, data: beats }
  files.put(new Blob([JSON.stringify(catalogue)]), 'device:///contentCache/beatCatalog.json')
  const hasSound = ({ beatId }) => played.some(beat => beat.beatId === beatId)
  for (const beat of beats) {
    const { beatId, url, beatBpm, beatDropMs, beatEndMs } = beat
    files.put(hasSound(beat) ? sound : silence, `device:///beats/${beatId}.mp3`)
    // Without its note the app would fetch the sound anew.
    const note = JSON.stringify({ url, beatBpm, beatDropMs, beatEndMs })
    files.put(new Blob([note]), `device:///beats/${beatId}.json`)
  }
  await new Promise(resolve => {
    work.oncomplete = resolve
  })
  database.close()
  const flags = Object.fromEntries(beats.map(({ beatId }) => [beatId, true]))
  const store = (key, value) => localStorage.setItem(`@Lyrivo:${key}`, JSON.stringify(value))
  store('downloadedBeats', { version: 1, savedAt: 0, beats: flags })
  store('stats', { version: 1, hasCompletedOnboarding: true })
  store('dev_mode', true)
}

/** Runs in the page: resolves with the time from the next event until `isDone` holds and has been painted. */
function timeUntil({ event, isDone }) {
  const holds = new Function(`return (${isDone})()`)
  return new Promise(resolve => {
    const start = ({ timeStamp }) => {
      const look = () => {
        if (!holds()) return requestAnimationFrame(look)
        const painted = new MessageChannel()
        painted.port1.onmessage = () => resolve(performance.now() - timeStamp)
        painted.port2.postMessage(null)
      }
      requestAnimationFrame(look)
    }
    window.addEventListener(event, start, { capture: true, once: true })
  })
}

async function measureOpening(page) {
  const opened = page.evaluate(timeUntil, {
    event: 'click',
    isDone: '() => document.querySelectorAll("[role=listitem]").length > 7',
  })
  await page.waitForTimeout(500)
  await allBeats(page).click()
  return opened
}

/** Each letter finds fewer beats, so the list has followed when its height is another one. */
async function measureTyping(page) {
  await page.getByRole('button', { name: 'Search beats' }).click()
  await page.waitForTimeout(500)
  const times = []
  for (const word of ['1234', '567', '1089', '765']) {
    for (const letter of word) {
      const answered = page.evaluate(timeUntil, {
        event: 'keydown',
        isDone: '() => document.querySelector("[role=list]").clientHeight !== window.heightBefore',
      })
      await page.evaluate(() => {
        window.heightBefore = document.querySelector('[role=list]').clientHeight
      })
      await page.keyboard.press(letter)
      times.push(await answered)
      await page.waitForTimeout(400)
    }
    await page.getByRole('button', { name: 'Clear the search' }).click()
    await page.waitForTimeout(400)
  }
  await page.getByRole('button', { name: 'Cancel' }).click()
  return times
}

/** Runs in the page: notes every frame, and whether rows are missing where the list is in sight. */
function watchScrolling() {
  const list = document.querySelector('[role=list]')
  let scroller = list
  while (getComputedStyle(scroller).overflowY !== 'auto') scroller = scroller.parentElement
  const frames = []
  const note = at => {
    const top = scroller.scrollTop - list.offsetTop
    const rows = [...list.children].map(row => row.offsetTop)
    const first = Math.floor(Math.max(0, top) / 68) * 68
    let isEmpty = false
    for (let row = first; row < Math.min(top + scroller.clientHeight, list.clientHeight); row += 68) {
      isEmpty ||= !rows.includes(row)
    }
    frames.push({ at, isEmpty, top })
    if (!window.isScrollingOver) requestAnimationFrame(note)
  }
  window.isScrollingOver = false
  requestAnimationFrame(note)
  window.takeFrames = () => {
    window.isScrollingOver = true
    return frames
  }
}

/** A finger that wipes up, or down, and lets the list run on. */
async function flick(devtools, direction) {
  const touch = (type, y) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] })
  const from = 450 - 150 * direction
  await touch('touchStart', from)
  for (let move = 1; move <= 10; move++) {
    await touch('touchMove', from + 30 * move * direction)
    await new Promise(resolve => setTimeout(resolve, 12))
  }
  await touch('touchEnd')
  await new Promise(resolve => setTimeout(resolve, 350))
}

async function measureScrolling(page, devtools) {
  await page.evaluate(watchScrolling)
  for (const direction of [-1, -1, -1, 1, 1]) await flick(devtools, direction)
  const frames = await page.evaluate(() => window.takeFrames())
  const moving = frames.filter(({ top }, index) => index > 0 && top !== frames[index - 1].top)
  // Only where the list is on its way: between two flicks it rests.
  const gaps = moving.map(frame => frame.at - frames[frames.indexOf(frame) - 1].at)
  return {
    perSecond: (1000 * gaps.length) / gaps.reduce((sum, gap) => sum + gap, 0),
    distance: Math.max(...frames.map(({ top }) => top)) - Math.min(...frames.map(({ top }) => top)),
    empty: frames.filter(({ isEmpty }) => isEmpty).length,
    total: frames.length,
  }
}

/** Runs before the app: notes when any sound starts. */
function watchSounds() {
  const RealAudio = window.Audio
  window.Audio = function Audio(...source) {
    const element = new RealAudio(...source)
    element.addEventListener('playing', () => window.onSound?.(performance.now()))
    return element
  }
}

const nextSound = page =>
  page.evaluate(
    () =>
      new Promise(resolve => {
        const start = ({ timeStamp }) => {
          window.onSound = heardAt => resolve(heardAt - timeStamp)
        }
        window.addEventListener('click', start, { capture: true, once: true })
      }),
  )

/** The same file, played by nothing but an audio element at the next click. */
async function playBare(beatId) {
  const database = await new Promise(resolve => {
    const request = indexedDB.open('lyrivo-files')
    request.onsuccess = () => resolve(request.result)
  })
  const play = () => {
    const files = database.transaction('files').objectStore('files')
    const read = files.get(`device:///beats/${beatId}.mp3`)
    read.onsuccess = () => {
      const element = new Audio(URL.createObjectURL(read.result))
      element.addEventListener('playing', () => element.pause())
      void element.play()
    }
  }
  window.addEventListener('click', play, { once: true })
}

async function measureSound(page) {
  const [ours, bare] = [[], []]
  for (const { beatId, beatTitle } of playedBeats) {
    const row = page.getByRole('listitem').filter({ hasText: `${beatTitle}Artist` })
    const heard = nextSound(page)
    await page.waitForTimeout(500)
    await row.getByRole('button').first().click()
    ours.push(await heard)
    await page.waitForTimeout(1000)
    await page.evaluate(playBare, beatId)
    const heardBare = nextSound(page)
    await page.waitForTimeout(500)
    await page.mouse.click(200, 20)
    bare.push(await heardBare)
    await page.waitForTimeout(1000)
  }
  return { ours: quantile(ours, 0.5), bare: quantile(bare, 0.5) }
}

await withPage(
  async ({ page, url }) => {
    await page.addInitScript(watchSounds)
    await page.goto(`${url}artists/ZLT.html`)
    await page.evaluate(fillDevice, { beats, played: playedBeats })
    const devtools = await page.context().newCDPSession(page)
    const heap = async () => {
      await devtools.send('HeapProfiler.collectGarbage')
      return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6
    }
    await page.goto(url)
    await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
    await openVibes(page)
    await page.waitForTimeout(3000)
    await slowDown(page, { network: false })

    figure('list after the press', await measureOpening(page), { most: 400 })
    await page.waitForTimeout(4000)
    const letters = await measureTyping(page)
    figure('a typed letter answers', shares(letters, 0.5, 0.9), { most: 50 })
    figure('the slowest of them', Math.max(...letters), { most: FELT_MS })
    const { ours, bare } = await measureSound(page)
    figure('press to sound, against a bare audio element', ours / bare, {
      unit: 'times',
      digits: 1,
      most: 1.5,
      note: `${ours.toFixed(0)} ms`,
    })
    const before = await heap()
    const passes = []
    for (let pass = 0; pass < PASSES; pass++) passes.push(await measureScrolling(page, devtools))
    const rates = passes.map(({ perSecond }) => perSecond)
    const empty = passes.reduce((sum, pass) => sum + pass.empty, 0)
    figure('frames while scrolling', quantile(rates, 0.5), { unit: 'a second', least: 50 })
    figure('frames with empty rows', empty, { unit: '', most: 0 })
    figure('memory after ten passes', (await heap()) - before, { unit: 'MB more', digits: 1 })
  },
  { hasTouch: true, serviceWorkers: 'block' },
)
