// The home screen: what a year of statistics costs to show, on a slow phone.
import { figure, shares } from './_figures.mjs'
import { slowDown, withPage } from './_page.mjs'

const ROUNDS = 9
/**
 * Index 0 is today and each further index a day earlier. The Swedish locale writes dates as
 * year-month-day, such as 2025-01-31, in local time, and these strings become the keys of
 * dailyStats.
 */
const YEAR = Array.from({ length: 365 }, (_, index) =>
  new Date(Date.now() - index * 86_400_000).toLocaleDateString('sv'),
)
const STATS = {
  version: 1,
  hasCompletedOnboarding: true,
  hasShownReviewPrompt: true,
  longestStreak: 365,
  dailyStats: Object.fromEntries(
    YEAR.map(date => [date, { date, barsPlayed: 24, tracksPlayed: ['A001', 'A002'] }]),
  ),
  beatPlayCounts: Object.fromEntries(Array.from({ length: 300 }, (_, index) => [`A${index}`, 300 - index])),
}

await withPage(
  async ({ page, url }) => {
    // Init scripts run before the page's own, so the app finds the year in storage at its very
    // first read.
    await page.addInitScript(stats => {
      localStorage.setItem('@Lyrivo:stats', JSON.stringify(stats))
      localStorage.setItem('@Lyrivo:lastCelebratedStreak', '999')
    }, STATS)
    await page.goto(url)
    await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
    await page.getByText('Join the freestyle revolution!').waitFor()
    await page.waitForTimeout(2000)
    await slowDown(page, { cpu: 4, network: false })
    const times = []
    for (let round = 0; round < ROUNDS; round++) {
      times.push(
        await page.evaluate(async () => {
          const streak = document.querySelector('[aria-label^="Day streak"]')
          streak.focus() // as any real press does; else the app looks for a place for the keyboard
          // A timeout set inside a frame callback normally fires after that frame is drawn, so the
          // work that the focus causes is over before the clock starts.
          await new Promise(drawn => requestAnimationFrame(() => setTimeout(drawn)))
          const pressedAt = performance.now()
          streak.click()
          await new Promise(drawn => requestAnimationFrame(() => setTimeout(drawn)))
          // Statistics that come later than the first frame end the run with an error, where a
          // short time would otherwise be noted for an unfinished screen.
          if (!document.body.textContent.includes('LAST 28 DAYS')) throw new Error('No statistics')
          return performance.now() - pressedAt
        }),
      )
      // This second press is not timed.
      await page.evaluate(() => document.querySelector('[aria-label^="Day streak"]').click())
      await page.waitForTimeout(300)
    }
    figure('statistics of a year at 4x slower CPU', shares(times, 0.5, 1), { most: 100 })
  },
  { reducedMotion: 'reduce', serviceWorkers: 'block' },
)
