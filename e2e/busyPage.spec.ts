import { expect, type Locator, type Page, test } from '@playwright/test'
import { ONE_WINDOW, openHome, openSettings } from './app'

/** Runs in the page, which answers to nothing meanwhile. */
const holdUp = () => {
  for (const start = performance.now(); performance.now() < start + 800; );
}

/** The page is held up once the first tap has had its effect, so the second one waits. */
async function tapTwice(page: Page, button: Locator) {
  await button.click({ trial: true }) // not so soon after what has brought it up
  const { x, y, width, height } = (await button.boundingBox()) as DOMRect
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2)
  await page.evaluate(
    `addEventListener('click', () => setTimeout(${holdUp}, 50), { capture: true, once: true })`,
  )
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

test('two "backs" that the page hears late lead two pages back', { tag: ONE_WINDOW }, async ({ page }) => {
  await page.goto('about:blank')
  await openHome(page)
  await openSettings(page)
  await page.getByRole('link', { name: /^FAQ/ }).click()
  await expect(page.getByRole('heading', { name: 'FAQ' })).toBeVisible()

  const browser = await page.context().newCDPSession(page)
  const { entries } = await browser.send('Page.getNavigationHistory')
  await page.evaluate(`void setTimeout(${holdUp})`)
  for (const { id: entryId } of entries.slice(-3, -1).reverse()) {
    await browser.send('Page.navigateToHistoryEntry', { entryId })
  }
  await expect(page.getByText('Join the freestyle revolution!')).toBeVisible()
})
