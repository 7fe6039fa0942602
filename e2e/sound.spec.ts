import { expect, type Page, test } from '@playwright/test'
import { openRouteList } from './app'

const press = (page: Page, name: string) =>
  page.getByRole('main').getByRole('button', { name, exact: true }).click()
const facts = (page: Page) => page.getByRole('status').first()

test('a beat plays, stands still, jumps and obeys every button', async ({ page }) => {
  await openRouteList(page)
  await press(page, 'Play the beats on the device')
  await expect(facts(page)).toContainText(/PLAYING · ZLT007 · bar -?\d/)
  await press(page, 'Play or pause')
  await expect(facts(page)).toContainText('PAUSED')
  const text = (await facts(page).textContent()) ?? ''
  await page.waitForTimeout(700)
  expect(await facts(page).textContent()).toBe(text)
  const bar = Number(/bar (-?\d+)/.exec(text)?.[1])
  await press(page, 'Forward 8 bars')
  await expect(facts(page)).toContainText(`bar ${bar + (bar < 0 ? 9 : 8)} `) // there is no bar 0

  for (const name of ['Quieter', 'Length', 'Repeat', 'Shuffle', 'Favourite']) await press(page, name)
  for (const fact of ['volume 90', 'length 16', 'repeat one', 'shuffled', 'favourite']) {
    await expect(facts(page)).toContainText(fact)
  }
})

test('at its chosen length a beat fades out and the next one begins', async ({ page }) => {
  await openRouteList(page)
  await press(page, 'Length')
  await press(page, 'Play the beats on the device')
  await press(page, 'Repeat')
  for (let jumps = 0; jumps < 2; jumps++) await press(page, 'Forward 8 bars')
  await expect(facts(page)).toContainText(/bar 1\d/)
  await expect(facts(page)).toContainText('PLAYING · ZLT007 · bar -2')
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
  await openRouteList(page)
  await press(page, 'Download every beat')
  const counter = page.getByRole('status', { name: /^Downloading/ })
  await expect(counter).toHaveText('↓ 2/8')
  release()
  await expect(counter).toBeHidden()
  expect(most).toBe(2)

  await page.unroute('**/beats/*.mp3')
  await page.route('**/beats/*.mp3', route => route.abort())
  await openRouteList(page)
  await press(page, 'Play the beats on the device')
  await press(page, 'Next beat')
  await expect(facts(page)).toContainText('PLAYING · A001')
})
