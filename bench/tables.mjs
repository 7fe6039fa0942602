// The console's tables with thousands of records, on a slow computer.
import { figure, shares } from './_figures.mjs'
import { findParts, openHome, slowDown, watch, withPage } from './_page.mjs'

const RECORDS = 5000
/** So many of the lists are as long as real ones. */
const LONG = 1000
/** The longest holds are the browser's own, which clears up after thousands of new records. Nobody feels shorter ones. */
const FELT_MS = 50
/** No shipped record holds the sign. */
const SEARCHES = ['~wave 42', '~night 7']
/** Runs in the page: puts the records where the embedded backend keeps its documents. */
async function fill({ records, long }) {
  const open = async (database, store) => {
    const { result } = await new Promise(resolve => {
      indexedDB.open(database).onsuccess = ({ target }) => resolve(target)
    })
    return result.transaction(store, 'readwrite').objectStore(store)
  }
  ;(await open('lyrivo-files', 'files')).clear() // keeps what the app has read before
  const texts = await open('lyrivo-documents', 'documents')
  const vocabulary =
    'night light bright sight moon soon tune spoon cat hat flat rat stone bone alone phone'.split(' ')
  const words = Array.from({ length: 100 }, (_, index) => ({
    word: vocabulary[index % 16],
    familyId: index >> 2,
  }))
  for (let index = 0; index < records; index++) {
    const name = `~${['Wave', 'Night'][index % 2]} ${index}`
    const time = { seconds: 1.7e9 + index * 1000, nanoseconds: 0 }
    const both = { createdAt: time, updatedAt: time }
    const artistId = `A${index}`
    const list = {
      name,
      description: 'All about it',
      publicList: true,
      wordListType: 'Themes',
      schemaVersion: 2,
    }
    const documents = {
      wordListsV2: { ...both, ...list, words: index < long ? words : words.slice(0, 8) },
      beats: {
        ...both,
        beatTitle: name,
        beatArtist: name,
        artistId,
        beatBpm: 90,
        beatGenres: ['Trap'],
        url: 'x',
      },
      artists: { ...both, artistName: name, artistLocation: 'Here', artistBio: 'Makes beats' },
    }
    for (const [collection, fields] of Object.entries(documents)) {
      texts.put(JSON.stringify(fields), `${collection}/${artistId}`)
    }
  }
  await new Promise(resolve => {
    texts.transaction.oncomplete = resolve
  })
}

const nameOf = index => `~${['wave', 'night'][index % 2]} ${index}`
const countOf = text =>
  Array.from({ length: RECORDS }, (_, index) => nameOf(index)).filter(name => name.includes(text)).length

/** Runs in the page: notes how long it never came to anything else. */
function watchGaps() {
  const { port1, port2 } = new MessageChannel()
  let last = performance.now()
  window.longest = 0
  port1.onmessage = () => {
    const now = performance.now()
    window.longest = Math.max(window.longest, now - last)
    last = now
    port2.postMessage(0)
  }
  port2.postMessage(0)
}

/** Runs in the page: whether all the new lists have their score. */
const areScored = records => {
  const lists = window.parts.KeywordManager.getProviderByName('FirebaseWordList').getAvailablePacks()
  return lists.filter(({ name, complexity }) => name.startsWith('~') && complexity).length === records
}

/** Runs in the page: from the maker's last act to the frame whose table counts so many records. */
const timeToCount = ([found, noun]) =>
  new Promise(resolve => {
    const isThere = ({ textContent }) =>
      textContent.startsWith(found) && textContent.includes(`active ${noun}`)
    const look = () => {
      const isShown = [...document.querySelectorAll('[dir=auto]:not([role=row] *)')].some(isThere)
      requestAnimationFrame(isShown ? () => resolve(performance.now() - window.actedAt) : look)
    }
    look()
  })

async function openConsole(page, url) {
  await openHome(page, url)
  await page.getByRole('link', { name: 'DMS' }).click()
}

/** In the table on show. */
async function timeLetters(page, noun) {
  const letters = []
  for (const text of SEARCHES) {
    await page.getByRole('searchbox').fill('')
    await page.waitForTimeout(1000)
    for (let end = 1; end <= text.length; end++) {
      const found = countOf(text.slice(0, end))
      const shown = page.evaluate(timeToCount, [`${found} of `, noun])
      await page.keyboard.type(text[end - 1])
      const took = await shown
      if (found !== countOf(text.slice(0, end - 1))) letters.push(took)
      await page.waitForTimeout(300)
    }
  }
  return letters
}

await withPage(async ({ page, url }) => {
  await page.addInitScript(findParts, ['KeywordManager'])
  await page.addInitScript(watch)
  await page.setViewportSize({ width: 1440, height: 900 })
  await openConsole(page, url)
  await page.getByLabel('Email').fill('owner@lyrivo.example')
  await page.getByLabel('Password').fill('owner')
  await page.keyboard.press('Enter')
  const home = page.getByText('Pick a system to manage.')
  await home.waitFor()
  await page.evaluate(fill, { records: RECORDS, long: LONG })

  await openConsole(page, url)
  await home.waitFor()
  await page.waitForTimeout(5000)
  await page.getByRole('link', { name: 'Word Lists' }).click()
  await page.getByText('active lists').first().waitFor()
  await page.evaluate(watchGaps)
  await page.waitForFunction(areScored, RECORDS, { timeout: 30_000 })
  const longest = await page.evaluate(() => window.longest)
  figure(`longest hold while ${RECORDS} lists are scored`, longest, { most: FELT_MS })

  await openConsole(page, url)
  await home.waitFor()
  await page.waitForTimeout(5000)
  await slowDown(page, { cpu: 4, network: false })
  for (const [tab, noun] of Object.entries({ Beats: 'beats', Artists: 'artists', 'Word Lists': 'lists' })) {
    const shown = page.evaluate(timeToCount, [String(RECORDS).slice(0, 2), noun])
    await page.getByRole('link', { name: tab }).click()
    figure(`${RECORDS} ${noun} show`, await shown, { most: 400 })
    await page.waitForTimeout(2000)
    if (noun !== 'artists') {
      figure('a letter in their search', shares(await timeLetters(page, noun), 0.5, 1), { most: 50 })
    }
    await page.getByRole('button', { name: 'DMS home' }).click()
    await page.waitForTimeout(1000)
  }
})
