import { expect, test } from '@playwright/test'
import { openHome, openRouteList } from './app'

test('a preference and developer mode survive a reload', async ({ page }) => {
  await openRouteList(page)
  const skipIntro = page.getByRole('switch', { name: 'Skip the intro' })
  await expect(skipIntro).toBeChecked()
  await skipIntro.click()
  await openRouteList(page)
  await expect(skipIntro).not.toBeChecked()
  await expect(page.getByRole('switch', { name: 'Developer mode' })).toBeChecked()
})

test('fonts that cannot be loaded leave no blank page', async ({ page }) => {
  await page.route('**/*.ttf', route => route.abort())
  await openHome(page)
})

test('back and Escape leave a screen, not the app', async ({ page }) => {
  await openHome(page)
  const home = page.getByText('Join the freestyle revolution!')
  for (const leave of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
    await page
      .getByRole('button', { name: 'Settings' })
      .or(page.getByRole('link', { name: 'Settings' }))
      .click()
    await expect(home).toBeHidden()
    await leave()
    await expect(home).toBeVisible()
  }
})
