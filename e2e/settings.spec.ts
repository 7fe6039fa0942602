import { expect, test } from '@playwright/test'
import { openHome, openSettings } from './app'

test('settings and developer mode survive a reload', async ({ page }) => {
  const open = async () => {
    await openHome(page, { developer: true })
    await openSettings(page)
  }
  const haptics = page.getByRole('switch', { name: 'Haptic Feedback' })
  const volume = page.getByRole('slider', { name: 'Master Volume' })
  await open()
  await expect(haptics).toBeChecked()
  await volume.press('ArrowLeft')
  const loudness = (await volume.getAttribute('aria-valuenow')) ?? ''
  const stored = () => page.evaluate(() => localStorage.getItem('@Lyrivo:preferences'))
  await expect.poll(stored).toContain(`"masterVolume":${loudness}`)
  await haptics.click()
  await open()
  await expect(haptics).not.toBeChecked()
  await expect(volume).toHaveAttribute('aria-valuenow', loudness)
  await expect(page.getByRole('main')).toContainText('Dev ModeActive')
})

test('fonts that cannot be loaded leave no blank page', async ({ page }) => {
  await page.route('**/*.ttf', route => route.abort())
  await openHome(page)
})

test('back and Escape leave a screen, not the app', async ({ page }) => {
  await openHome(page)
  const home = page.getByText('Join the freestyle revolution!')
  for (const leave of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
    await openSettings(page)
    await expect(home).toBeHidden()
    await leave()
    await expect(home).toBeVisible()
  }
})
