import { expect, type Locator, type Page, test } from '@playwright/test'
import { ONE_WINDOW, openHome, openSettings } from './app'

/** The page is held up once the first tap has had its effect, so the second one waits. */
async function tapTwice(page: Page, button: Locator) {
  await button.click({ trial: true }) // not so soon after what has brought it up
  const { x, y, width, height } = (await button.boundingBox()) as DOMRect
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2)
  await page.evaluate(() => {
    const holdUp = () => {
      for (const start = performance.now(); performance.now() < start + 800; );
    }
    addEventListener('click', () => setTimeout(holdUp, 50), { capture: true, once: true })
  })
  await tap()
  await page.waitForTimeout(100)
  await tap()
}

test('a double tap answers one question, and presses nothing below it', { tag: ONE_WINDOW }, async ({
  page,
}) => {
  await openHome(page)
  await openSettings(page)
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await button('Delete My Data').click()
  await tapTwice(page, button('Yes, delete my data'))
  await expect(button('Delete everything')).toBeVisible()
  await tapTwice(page, button('Cancel'))
  await button('Delete My Data').click()
  await expect(button('Yes, delete my data')).toBeVisible()
})
