// A running game on a slow phone: what holds the page up, also after three years of daily play.
import { figure, shares } from './_figures.mjs'
import { button, findParts, slowDown, withPage } from './_page.mjs'
import { tasksOf } from './_tasks.mjs'

const SECONDS = 20
const FRAME_MS = 1000 / 60
const DAYS = 1095

const dayBefore = index => new Date(Date.now() - index * 86_400_000)
const history = Array.from({ length: DAYS }, (_, index) => {
  // The Swedish locale writes a local date as 2026-05-01. Counting from `index + 1` makes
  // yesterday the latest day, so today has no entry until the game adds one.
  const [date, at] = [dayBefore(index + 1).toLocaleDateString('sv'), dayBefore(index + 1).getTime()]
  // One to six beats a day: index 7 gives 1 + 7 % 6 = 2, so A001 and A002.
  const tracksPlayed = Array.from({ length: 1 + (index % 6) }, (_, beat) => `A00${beat + 1}`)
  return [date, { date, barsPlayed: 24, tracksPlayed, firstPlayTime: at, lastPlayTime: at }]
})
/**
 * Each value is spread over the basic record below, so the two players differ only in their
 * history.
 */
const PLAYERS = {
  'a new player': {},
  'after three years of daily play': {
    dailyStats: Object.fromEntries(history),
    beatPlayCounts: Object.fromEntries(Array.from({ length: 300 }, (_, index) => [`B${index}`, 300 - index])),
  },
}

/** Runs in the page: notes how long it takes to count a bar, and to save the statistics. */
function watchStatistics() {
  const notes = { bars: [], saves: [] }
  const { EventBus } = window.parts
  const { emit } = EventBus
  // The time covers what listeners do before `emit` returns; work that they put off is not in it.
  // The result is passed on, so callers notice no difference.
  EventBus.emit = (name, ...payload) => {
    const startedAt = performance.now()
    const id = emit(name, ...payload)
    if (name === 'BAR_CHANGED') notes.bars.push(performance.now() - startedAt)
    return id
  }
  // Replaced on the prototype, because a property set on `localStorage` itself would be kept as a
  // stored item. The replacements are no arrow functions, as they need the storage as `this`.
  const { getItem, setItem } = Storage.prototype
  const isOurs = key => key.startsWith('@Lyrivo:stats') // the whole record or the recent one
  // A save is timed from the last read of the statistics to the end of the write, so parsing and
  // changing them count too: read at 100 ms and written by 101.5 ms makes 1.5. This relies on a
  // read before each write.
  let readAt = 0
  Storage.prototype.getItem = function get(key) {
    if (isOurs(key)) readAt = performance.now()
    return getItem.call(this, key)
  }
  Storage.prototype.setItem = function set(key, text) {
    setItem.call(this, key, text)
    if (isOurs(key)) notes.saves.push(performance.now() - readAt)
  }
  window.notes = notes
}

/** Runs in the page: counts what changes on the screens beneath the game. */
function watchCovered() {
  window.changesBeneath = 0
  // The parent is asked, not the changed node: a text node has no `checkVisibility`, and a screen
  // that is itself being hidden or shown does not count while what surrounds it is visible.
  const isCovered = ({ target }) => !(target.parentElement ?? document.body).checkVisibility()
  new MutationObserver(changes => {
    window.changesBeneath += changes.filter(isCovered).length
  }).observe(document.body, { subtree: true, childList: true, attributes: true, characterData: true })
}

for (const [player, stats] of Object.entries(PLAYERS)) {
  await withPage(async ({ page, url }) => {
    await page.addInitScript(findParts, ['EventBus'])
    await page.addInitScript(
      stored => {
        localStorage.setItem('@Lyrivo:stats', JSON.stringify(stored))
        localStorage.setItem('@Lyrivo:lastCelebratedStreak', '9999')
      },
      { version: 1, hasCompletedOnboarding: true, hasShownReviewPrompt: true, longestStreak: DAYS, ...stats },
    )
    await page.goto(url)
    await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
    await button(page, 'Play').click()
    await page.getByRole('heading', { name: 'Customize Your Game' }).waitFor()
    await button(page, 'Play').click()
    await page.waitForTimeout(12_000) // counted in
    // The processor is slowed only once the game runs, and the watchers come after a further
    // pause, so neither the start nor the switch is in the figures.
    await slowDown(page, { cpu: 4, network: false })
    await page.waitForTimeout(2000)
    await page.evaluate(watchStatistics)
    await page.evaluate(watchCovered)
    let notes
    const { tasks } = await tasksOf(page, async () => {
      await page.waitForTimeout(SECONDS * 1000)
      notes = await page.evaluate(() => ({ ...window.notes, changesBeneath: window.changesBeneath }))
    })
    const { bars, saves, changesBeneath } = notes // the game may end before all tasks have been told
    // `ms` is the processor's time, not the time that passed, so a task that was merely
    // interrupted is not long. At 60 frames a second the limit is 16.7 ms: 16 is left out, 17 is
    // listed.
    const long = tasks.map(({ ms }) => ms).filter(ms => ms > FRAME_MS)
    console.log(`  ${player}`)
    figure(`holds of a frame or more in ${SECONDS} s`, long.length, {
      unit: '',
      most: 1,
      note: long.map(Math.round).join(', '),
    })
    figure('changes on the home page beneath it', changesBeneath, { unit: '', most: 0 })
    figure('a bar is counted', shares(bars, 0.5, 1), { digits: 1, most: 4 })
    figure('the statistics are saved', shares(saves, 0.5, 1), { digits: 1, most: 2 })
  })
}
