import { expect, type Page, test } from '@playwright/test'
import { browseAllBeats, goToMenu, openHome, openLibrary, openSettings, startGame } from './app'
import { wearHeadphones } from './headphones'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first()

test('the play key rules the clap, and the beat goes on afterwards where it was', async ({ page }) => {
  const ear = await wearHeadphones(page)
  await openHome(page)
  await expect.poll(ear.sounds).toBe('stream')
  await ear.jumpTo(100)
  await openSettings(page)
  await page.getByRole('link', { name: /^Correct Audio Lag/ }).click()
  await expect.poll(ear.sounds).toBe('decoded')
  await ear.pressPlayKey()
  await expect.poll(ear.sounds).toBe('')
  await ear.pressPlayKey()
  await expect.poll(ear.sounds).toBe('decoded')
  await button(page, 'All Set!').click()
  await expect.poll(ear.sounds).toBe('stream')
  expect(await ear.seconds()).toBeGreaterThanOrEqual(100)
})

test('whoever leaves a replayed tutorial by the sidebar hears what they choose', async ({
  page,
  viewport,
}) => {
  test.skip((viewport?.width ?? 0) < 1280, 'There is no sidebar')
  const ear = await wearHeadphones(page)
  await openHome(page)
  await button(page, 'Pause').click()
  await openSettings(page)
  await page.getByRole('link', { name: /^FAQ and Give Feedback/ }).click()
  await page.getByText(/^Replay Tutorial/).click()
  await button(page, 'Yes').click()
  await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
  await button(page, "Let's go").click()
  await expect.poll(ear.sounds).toBe('stream')
  await page.getByRole('link', { name: 'Beat Library' }).click()
  await expect.poll(ear.sounds).toBe('')
  await browseAllBeats(page)
  await page.getByRole('listitem').filter({ hasText: 'Duck Tax' }).getByRole('button').first().click()
  await expect(page.getByRole('region', { name: 'Player' })).toContainText('Duck Tax')
  await expect.poll(ear.sounds).toBe('stream')
})

test('after tap play the beat rests where it was', async ({ page }) => {
  const ear = await wearHeadphones(page)
  await openHome(page)
  await openLibrary(page)
  const bar = page.getByRole('slider', { name: 'Position in the beat' })
  for (let jumps = 0; jumps < 8; jumps++) await bar.press('ArrowRight')
  await button(page, 'Pause').click()
  const place = await ear.seconds()
  await page.goBack()
  if (await page.getByRole('heading', { name: 'Pick Your Vibe' }).isVisible()) await page.goBack()
  await goToMenu(page)
  await page.getByRole('main').getByRole('button', { name: 'Game mode' }).click()
  await page.getByRole('radio', { name: /No Beat/ }).click()
  await startGame(page)
  await button(page, 'Leave the game').click()
  await expect(page.getByRole('heading', { name: 'Customize Your Game' })).toBeVisible()
  await page.goBack()
  await expect(page.getByText('Join the freestyle revolution!')).toBeVisible()
  await button(page, 'Play').click() // of the player, which comes first
  await expect.poll(ear.sounds).toBe('stream')
  expect(Math.abs((await ear.seconds()) - place)).toBeLessThan(4)
})
