// A word list of 500 words in its editor, on a slow phone.
import { readFileSync } from 'node:fs'
import { blocksFigure, figure, shares } from './_figures.mjs'
import { slowDown, timeTo, watch, withPage } from './_page.mjs'

const WORDS = 500
const PAUSE_MS = 600
/** Until somebody who has come to the lists presses one. */
const LOOK_MS = 1000
const TYPED = 'a slow cat'
/** During some letters the browser also clears up its memory. Nobody feels that below this. */
const FELT_MS = 50

const families = JSON.parse(readFileSync('data/wordLists/word-lists.json', 'utf8'))
  .flatMap(list => list.families)
  .map(family => family.split(/[ /]/))
const words = [['cat'], ...families]
  .flatMap((family, index) => family.map(word => ({ word, familyId: index + 1 })))
  .slice(0, WORDS)
const list = { id: 'local-long', name: 'Long', description: '', words, complexityVersion: 3, createdAt: 1 }

const press = (page, name) => page.getByRole('button', { name }).first().click()

await withPage(async ({ page, url, browser }) => {
  await page.addInitScript(
    lists => {
      localStorage.setItem('@Lyrivo:stats', JSON.stringify({ version: 1, hasCompletedOnboarding: true }))
      localStorage.setItem('@Lyrivo:usercontent.wordlists.index', JSON.stringify({ schemaVersion: 2, lists }))
    },
    [{ ...list, wordListType: 'Custom' }],
  )
  await page.addInitScript(watch)
  await page.goto(url)
  await press(page, 'Tap anywhere to continue')
  await press(page, 'Tools')
  await page.getByText('My Word Lists').last().click()
  await page.getByText(`${WORDS} words`).waitFor()
  await page.waitForLoadState('networkidle')

  await slowDown(page, { cpu: 4, network: false })
  await page.waitForTimeout(LOOK_MS)
  const takeBlocks = () => page.evaluate(() => window.blocks.splice(0))
  const blocks = {}
  await takeBlocks()
  const openings = []
  for (let run = 0; run < 5; run++) {
    await press(page, /^Long/)
    openings.push(await timeTo(page, `Words (${WORDS}`))
    await page.waitForTimeout(2500)
    if (run < 4) await press(page, '<< Back')
  }
  blocks.opening = await takeBlocks()

  const devtools = await browser.newCDPSession(page)
  await devtools.send('Performance.enable')
  const work = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics')
    const parts = metrics.filter(({ name }) => /^(Script|Layout|RecalcStyle)Duration$/.test(name))
    return parts.reduce((sum, { value }) => sum + value * 1000, 0)
  }
  /** A list that has just opened looks up its rhymes, between the letters too. */
  async function settle() {
    let before = 0
    for (let turn = 0; turn < 40; turn++) {
      const now = await work()
      if (now - before < 20) return
      before = now
      await page.waitForTimeout(500)
    }
  }
  async function typeInto(name) {
    await page.getByRole('textbox', { name }).first().focus()
    await page.waitForTimeout(500)
    const costs = []
    for (const letter of TYPED) {
      const before = await work()
      await page.keyboard.type(letter)
      await page.waitForTimeout(60)
      costs.push((await work()) - before)
    }
    return costs
  }
  await settle()
  const letters = { name: await typeInto('Name'), keyword: await typeInto('Keyword in family 1') }
  blocks.typing = await takeBlocks()

  await page.getByRole('switch', { name: 'Show perfect rhymes' }).click()
  await page.waitForTimeout(1500)
  blocks.switching = await takeBlocks()
  const suggestions = []
  const keyword = page.getByRole('textbox', { name: 'Keyword in family 1' }).first()
  for (const [word, rhyme] of [
    ['nation', 'station'],
    ['moon', 'afternoon'],
    ['rocket', 'pocket'],
  ]) {
    await keyword.fill(word)
    await page.evaluate(() => {
      addEventListener('focusout', event => {
        window.actedAt = event.timeStamp
      })
    })
    await keyword.press('Enter')
    suggestions.push((await timeTo(page, rhyme)) - PAUSE_MS)
  }
  blocks.changing = await takeBlocks()

  figure('opens', shares(openings, 0.5, 1), { most: 300 })
  for (const [field, costs] of Object.entries(letters)) {
    figure(`a letter in the ${field}`, shares(costs, 0.5), { most: 16 })
    figure('the slowest of them', Math.max(...costs), { most: FELT_MS })
  }
  figure('suggestions after the pause', shares(suggestions, 0.5, 1), { most: 100 })
  for (const [part, found] of Object.entries(blocks)) blocksFigure(part, found)
})
