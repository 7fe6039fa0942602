import { expect, test } from '@playwright/test'

test('every route opens and leads back', async ({ page }) => {
  await page.goto('/')
  const links = page.getByRole('link')
  await expect(links).toHaveCount(29)
  for (const name of await links.allTextContents()) {
    if (name === 'Splash') continue
    await page.getByRole('link', { name, exact: true }).click()
    await expect(page.getByRole('heading', { name, exact: true })).toBeVisible()
    await page.getByRole('button', { name: 'Back' }).click()
    await expect(page.getByRole('heading', { name: 'Lyrivo' })).toBeVisible()
  }
})
