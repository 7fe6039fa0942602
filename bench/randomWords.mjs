// Random words: from the press to the new words in view.
import { figure, shares } from './_figures.mjs'
import { button, openHome, slowDown, withPage } from './_page.mjs'

const DRAWS = 20

/** Runs in the page. */
const draw = control =>
  new Promise(resolve => {
    const words = () => control.closest('main, [role=main]').textContent
    // Read before the click, since a handler may change the text at once and there would be
    // nothing left to compare with.
    const old = words()
    const startedAt = performance.now()
    // Looks once a frame, so at 60 frames a second a time is exact to about 17 ms. Any change of
    // text in the main region ends the wait.
    const look = () => {
      if (words() === old) requestAnimationFrame(look)
      else resolve(performance.now() - startedAt)
    }
    control.click()
    requestAnimationFrame(look)
  })

await withPage(async ({ page, url }) => {
  await openHome(page, url)
  await button(page, 'Tools').click()
  await page.getByText('Random Word Generator').click()
  const control = button(page, 'Generate new words')
  await control.waitFor()
  await page.waitForTimeout(2000)
  await slowDown(page, { network: false })
  const times = []
  for (let count = 0; count < DRAWS; count++) times.push(await control.evaluate(draw))
  figure('a draw at 4x slower CPU', shares(times, 0.5, 0.95), { most: 100 })
})
