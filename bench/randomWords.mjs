// Random words: from the press to the new words in view.
import { button, openHome, quantile, slowDown, withPage } from './_page.mjs'

const DRAWS = 20

/** Runs in the page. */
const draw = control =>
  new Promise(resolve => {
    const words = () => control.closest('main, [role=main]').textContent
    const old = words()
    const startedAt = performance.now()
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
  const ms = share => `${quantile(times, share).toFixed(0)} ms`
  console.log(`  a draw at 4x slower CPU  half within ${ms(0.5)}, 95 % within ${ms(0.95)} (100)`)
})
