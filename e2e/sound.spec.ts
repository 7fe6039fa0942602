import { expect, test } from '@playwright/test'
import { openRouteList } from './app'

test('a beat plays, stands still and moves on', async ({ page }) => {
  await openRouteList(page)
  const status = page.getByRole('status').first()
  await page.getByRole('button', { name: 'Load the built-in beat' }).click()
  await expect(status).toContainText('PLAYING bar -2')
  await page.getByRole('button', { name: 'Forward 8 bars' }).click()
  await expect(status).toContainText('PLAYING bar 7')
  await page.getByRole('button', { name: 'Play or pause' }).click()
  await expect(status).toContainText('PAUSED')
  const text = await status.textContent()
  await page.waitForTimeout(700)
  expect(await status.textContent()).toBe(text)
})
