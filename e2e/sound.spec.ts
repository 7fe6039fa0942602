import { expect, type Page, test } from '@playwright/test'
import { openForDevelopers, openHome, openLibrary } from './app'
import { wearHeadphones } from './headphones'

const player = (page: Page) => page.getByRole('region', { name: 'Player' })
const press = (page: Page, name: string) => player(page).getByRole('button', { name, exact: true }).click()
const position = (page: Page) => player(page).getByRole('slider', { name: 'Position in the beat' })
const secondsPlayed = async (page: Page) => Number(await position(page).getAttribute('aria-valuenow'))

test('a beat plays, stands still, jumps and obeys every button', async ({ page }) => {
  await openHome(page)
  await openLibrary(page)
  await expect(player(page)).toContainText('Velmora')
  const start = await secondsPlayed(page)
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(start)
  await press(page, 'Pause')
  await expect(player(page).getByRole('button', { name: 'Play', exact: true })).toBeVisible()
  const rest = await secondsPlayed(page)
  await page.waitForTimeout(1200)
  expect(await secondsPlayed(page)).toBe(rest)
  await position(page).press('ArrowRight')
  await expect.poll(() => secondsPlayed(page)).toBe(rest + 5)

  for (const name of ['Shuffle', 'Repeat this beat']) {
    await press(page, name)
    await expect(player(page).getByRole('button', { name })).toHaveAttribute('aria-pressed', 'true')
  }
  await press(page, 'Add to favorites')
  await expect(player(page).getByRole('button', { name: 'Remove from favorites' })).toBeVisible()
})

test('a beat that repeats also goes on when the page was busy at its end', async ({ page }) => {
  const ears = await wearHeadphones(page)
  await openHome(page)
  await openLibrary(page)
  await press(page, 'Repeat this beat')
  const start = await secondsPlayed(page)
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(start)
  await ears.endWhileBusy()
  await expect.poll(() => secondsPlayed(page)).toBeLessThan(60)
  const restart = await secondsPlayed(page)
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(restart + 2)
})

test('at its chosen length a beat fades out and the next one begins', async ({ page }) => {
  await page.route('**/beats/*.mp3', route => route.abort()) // the built-in beat is alone
  await openForDevelopers(page, 'Debug Info')
  await page.getByRole('button', { name: 'Player Settings' }).click()
  await page.getByRole('button', { name: /^Beat Duration/ }).click()
  await expect(page.getByText('16 Bars')).toBeVisible()
  for (const title of ['Debug Info', 'Settings']) {
    await page.goBack()
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible()
  }
  await page.goBack()
  await openLibrary(page)
  await press(page, 'Repeat this beat')
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0)
  await position(page).press('ArrowRight')
  const before = await secondsPlayed(page)
  await press(page, 'Next beat')
  await expect.poll(() => secondsPlayed(page)).toBeLessThan(before)
  for (let jumps = 0; jumps < 8; jumps++) await position(page).press('ArrowRight')
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(55)
  await expect.poll(() => secondsPlayed(page), { timeout: 20_000 }).toBeLessThan(25)
  await expect(player(page)).toContainText('Velmora')
})

test('beats arrive two at a time with a counter and play without a host', async ({ page }) => {
  let [running, most] = [0, 0]
  let release = () => {}
  const held = new Promise<void>(resolve => {
    release = resolve
  })
  await page.route('**/beats/*.mp3', async route => {
    most = Math.max(most, ++running)
    await held
    running--
    await route.fulfill({ path: 'e2e/beats/click-120.mp3', contentType: 'audio/mpeg' })
  })
  await openHome(page)
  await openLibrary(page)
  await expect.poll(() => running).toBe(2)
  await page.goBack()
  const counter = page.getByRole('img', { name: /^Downloading/ })
  await expect(counter).toHaveText(/^↓ 2\/\d/)
  release()
  await expect(counter).toBeHidden()
  expect(most).toBe(2)

  await page.unroute('**/beats/*.mp3')
  await page.route('**/beats/*.mp3', route => route.abort())
  await openHome(page)
  await openLibrary(page)
  await page.getByRole('listitem').filter({ hasText: 'Duck Tax' }).getByRole('button').first().click()
  await expect(player(page)).toContainText('Duck Tax')
  const start = await secondsPlayed(page)
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(start)
})
