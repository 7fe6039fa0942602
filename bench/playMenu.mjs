// The play menu's choice of a word list, for a player with thousands of them, on a slow phone.
import { figure, shares } from './_figures.mjs'
import { button, slowDown, timeTo, watch, withPage } from './_page.mjs'

const LISTS = 2000
const OPENINGS = 5

/**
 * One word per list keeps the lists themselves tiny, so the load comes from their number.
 */
const lists = Array.from({ length: LISTS }, (_, index) => ({
  id: `local-${index}`,
  name: `List ${index}`,
  description: '',
  words: [{ word: 'cat', familyId: 1 }],
  complexityVersion: 3,
  createdAt: 1,
  wordListType: 'Custom',
}))

await withPage(async ({ page, url }) => {
  // The lists are handed over as an argument because the function runs in the page and cannot see
  // this module's variables.
  await page.addInitScript(lists => {
    localStorage.setItem('@Lyrivo:stats', JSON.stringify({ version: 1, hasCompletedOnboarding: true }))
    localStorage.setItem('@Lyrivo:usercontent.wordlists.index', JSON.stringify({ schemaVersion: 2, lists }))
  }, lists)
  await page.addInitScript(watch)
  await page.goto(url)
  await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
  await button(page, 'Play').click()
  await page.getByRole('heading', { name: 'Customize Your Game' }).waitFor()
  await page.waitForTimeout(3000)
  // Slowed only now: the start with 2,000 stored lists runs at full speed and stays out of the
  // figure.
  await slowDown(page, { network: false })
  const times = []
  for (let opening = 0; opening < OPENINGS; opening++) {
    await page.getByRole('main').locator('[aria-haspopup=dialog]').first().click()
    times.push(await timeTo(page, 'Pick Your Word List'))
    // Closing and the second after it lie outside the measured time, so each opening starts from a
    // settled menu.
    await page.getByRole('button', { name: 'Close' }).click()
    await page.waitForTimeout(1000)
  }
  figure(`a choice among ${LISTS} word lists opens`, shares(times, 0.5, 1), { most: 300 })
})
