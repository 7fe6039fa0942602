// The rhyme dictionary on a slow phone: from the pause in typing to the rhymes, and from a tab to what a word means.
import { blocksFigure, figure, shares } from './_figures.mjs'
import { slowDown, timeTo, watch, withPage } from './_page.mjs'

/**
 * Taken off each time that begins with typing: rhymes that show 340 ms after the word was filled
 * in count as 40 ms. It has to equal the pause that the page itself makes.
 */
const TYPING_PAUSE_MS = 300
/** What else the start brings has come by then. */
const START_MS = 3000
/** With the most rhymes. */
const WORDS = ['be', 'nation', 'go', 'running', 'late', 'city', 'way', 'fun']

const press = (page, name) => page.getByRole('button', { name, exact: true }).click()

/** Runs in the page. The first word asks for a small part alone; the whole file follows. */
async function isWordInfoOnDevice() {
  const done = request =>
    new Promise(resolve => {
      request.onsuccess = () => resolve(request.result)
    })
  const database = await done(indexedDB.open('lyrivo-files'))
  const keys = await done(database.transaction('files').objectStore('files').getAllKeys())
  // This is asked every 200 ms, so without closing, connections would pile up, and an open one
  // holds back any upgrade of the database.
  database.close()
  return keys.some(key => String(key).includes('word-info'))
}

async function withDictionary(work) {
  await withPage(async ({ page, url, browser }) => {
    await page.addInitScript(() => {
      localStorage.setItem('@Lyrivo:stats', JSON.stringify({ version: 1, hasCompletedOnboarding: true }))
    })
    await page.addInitScript(watch)
    await page.goto(url)
    await press(page, 'Tap anywhere to continue')
    await press(page, 'Tools')
    await page.getByText('Rhyme Dictionary').last().click()
    const search = async word => {
      await page.getByPlaceholder('Search for a word…').fill(word)
      return (await timeTo(page, `Results for “${word}”`)) - TYPING_PAUSE_MS
    }
    // The first search is not measured. It gets the dictionary going, and leaves "cat" as the word
    // whose meaning, "feline mammal", the Dictionary tab is later waited for.
    await search('cat')
    await page.waitForLoadState('networkidle')
    await page.waitForTimeout(START_MS)
    await work({ page, search, browser })
  })
}

await withDictionary(async ({ page, search }) => {
  await slowDown(page, { cpu: 4, network: false })
  // Drops what was noted during the start and the first search, so that the figure below covers
  // these words alone.
  await page.evaluate(() => window.blocks.splice(0))
  const times = []
  for (const word of WORDS) {
    times.push(await search(word))
    // Lets the work for one word run out before the next is typed, or it would be counted there.
    await page.waitForTimeout(500)
  }
  figure('rhymes after the pause in typing', shares(times, 0.5, 1), { most: 150 })
  blocksFigure('meanwhile', await page.evaluate(() => window.blocks))
})

await withDictionary(async ({ page }) => {
  // Here the network is slowed too, but only once the page is ready, so the time is that of the
  // meaning and not of the start.
  await slowDown(page)
  await press(page, 'Dictionary')
  figure('first meaning, at 1.6 Mbit/s', await timeTo(page, 'feline mammal'), { most: 1000 })
})

await withDictionary(async ({ page, browser }) => {
  const devtools = await browser.newCDPSession(page)
  const memory = async () => {
    // Without this, garbage that happens to lie about would count as memory in use.
    await devtools.send('HeapProfiler.collectGarbage')
    const { usedSize, backingStorageSize = 0 } = await devtools.send('Runtime.getHeapUsage')
    return (usedSize + backingStorageSize) / 1e6
  }
  const before = await memory()
  await press(page, 'Dictionary')
  await timeTo(page, 'feline mammal')
  // The meanings below are read offline, so the whole file must have been stored before the
  // network goes. The processor is slowed only after that, which keeps this wait short.
  while (!(await page.evaluate(isWordInfoOnDevice))) await page.waitForTimeout(200)
  await browser.setOffline(true)
  await slowDown(page, { cpu: 4, network: false })
  const times = []
  // Each word has its own piece of text to wait for, so the meaning of the word before cannot end
  // the wait too early.
  for (const [word, meaning] of [
    ['rhyme', 'correspondence in the sounds'],
    ['zebra', 'black-and-white striped'],
    ['music', 'an artistic form of auditory'],
  ]) {
    await page.getByPlaceholder('Search for a word…').fill(word)
    times.push((await timeTo(page, meaning)) - TYPING_PAUSE_MS)
  }
  figure('meaning, from the device', shares(times, 0.5, 1), { most: 100 })
  // Compared with the memory before the tab was opened, so it includes whatever the three lookups
  // have left behind.
  figure('memory for it', (await memory()) - before, { unit: 'MB', digits: 1, most: 10 })
})
