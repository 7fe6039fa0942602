import { expect, test } from '@playwright/test'
import { enter } from './app'

test('a new streak is celebrated once', async ({ page }) => {
  await page.addInitScript(() => {
    const key = '@Lyrivo:stats'
    if (localStorage.getItem(key)) return
    const days = [1, 0].map(daysAgo => new Date(Date.now() - daysAgo * 86_400_000).toLocaleDateString('sv'))
    const dailyStats = Object.fromEntries(
      days.map(date => [date, { date, barsPlayed: 99, tracksPlayed: [] }]),
    )
    localStorage.setItem(key, JSON.stringify({ version: 1, hasCompletedOnboarding: true, dailyStats }))
  })
  await page.goto('/')
  const celebration = page.getByRole('dialog', { name: 'Streak increased' })
  await expect(celebration.getByRole('heading', { name: 'Two Day Streak' })).toBeVisible()
  await celebration.getByRole('button', { name: 'Tap to dismiss' }).click()
  await expect(celebration).toBeHidden()
  // The start page has its keys back.
  await expect(page.getByRole('button', { name: 'Tap anywhere to continue' })).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(page.getByText('Join the freestyle revolution!')).toBeVisible()

  await page.reload()
  await enter(page)
  await expect(celebration).toBeHidden()
  await expect(page.getByText('🔥 2')).toBeVisible()
})
