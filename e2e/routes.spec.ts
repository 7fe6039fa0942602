import { expect, test } from '@playwright/test'

test('every route opens and leads back', async ({ page }) => {
  await page.goto('/')
  const start = page.getByRole('heading', { name: 'Lyrivo', exact: true })
  const links = page.locator('[role=link]:not([role=navigation] *)')
  await expect(links).toHaveCount(29)
  for (const name of await links.allTextContents()) {
    if (name === 'Splash') continue
    await links.filter({ hasText: new RegExp(`^${name}$`) }).click()
    await expect(start).toBeHidden()
    await expect(page.getByRole('heading').first()).toBeVisible()
    await page.goBack()
    await expect(start).toBeVisible()
  }
})
