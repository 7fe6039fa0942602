import { expect, test } from '@playwright/test'
import { ONE_WINDOW, openHome, openSettings } from './app'

test('a busy page that hears late of two "backs" goes two pages back', { tag: ONE_WINDOW }, async ({
  page,
}) => {
  await page.goto('about:blank')
  await openHome(page)
  await openSettings(page)
  await page.getByRole('link', { name: /^FAQ/ }).click()
  await expect(page.getByRole('heading', { name: 'FAQ' })).toBeVisible()

  const browser = await page.context().newCDPSession(page)
  const { entries } = await browser.send('Page.getNavigationHistory')
  await page.evaluate(() => {
    setTimeout(() => {
      const end = performance.now() + 800
      while (performance.now() < end);
    })
  })
  for (const { id: entryId } of entries.slice(-3, -1).reverse()) {
    await browser.send('Page.navigateToHistoryEntry', { entryId })
  }
  await expect(page.getByText('Join the freestyle revolution!')).toBeVisible()
})
