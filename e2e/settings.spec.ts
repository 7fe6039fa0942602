import { expect, test } from '@playwright/test'

test('a preference and developer mode survive a reload', async ({ page }) => {
  await page.goto('/')
  const skipIntro = page.getByRole('switch', { name: 'Skip the intro' })
  const developerMode = page.getByRole('switch', { name: 'Developer mode' })
  await expect(skipIntro).toBeChecked()
  await skipIntro.click()
  await developerMode.click()
  await expect(developerMode).toBeChecked()

  await page.reload()
  await expect(skipIntro).not.toBeChecked()
  await expect(developerMode).toBeChecked()
})

test('a font that cannot be loaded leaves no blank page', async ({ page }) => {
  await page.route('**/*.ttf', route => route.abort())
  await page.goto('/')
  await expect(page.getByRole('heading', { name: 'Lyrivo' })).toBeVisible()
})

test('back and Escape leave a screen, not the app', async ({ page }) => {
  await page.goto('/')
  const home = page.getByRole('heading', { name: 'Lyrivo' })
  for (const leave of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
    await page.getByRole('link', { name: 'About' }).click()
    await expect(page.getByRole('heading', { name: 'About' })).toBeVisible()
    await leave()
    await expect(home).toBeVisible()
  }
})
