import { expect, type Page, test } from '@playwright/test'
import { goToMenu, openHome, openLibrary } from './app'

const BYTES_PER_SECOND = 8000
/** Each beat ends a bar or two after its drop. */
const SECONDS = { A001: 17, A008: 13, ZLT007: 26 }

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name, exact: true }).last()

test('one game follows the other, also when a beat is skipped, until the player leaves', async ({ page }) => {
  const player = page.getByRole('region', { name: 'Player' })
  const { BEAT } = await import('./beats/brokenHost.mjs')
  await page.route(/\.mp3$/, async route => {
    const beat = Object.entries(SECONDS).find(([id]) => route.request().url().includes(`/${id}.`))
    if (!beat) return route.fulfill({ status: 404 })
    const body = BEAT.subarray(0, BYTES_PER_SECOND * beat[1])
    await route.fulfill({ body, contentType: 'audio/mpeg' })
  })
  await openHome(page)
  await openLibrary(page)
  const onDevice = () => page.evaluate(() => localStorage.getItem('@Lyrivo:downloadedBeats'))
  await expect.poll(onDevice).toMatch(/(?=.*"A001":true).*"A008":true/)
  const rows = page.getByRole('listitem').getByText(/^(Velmora|Ninth Street Whistle|Duck Tax)$/)
  const beats = page
    .getByRole('listitem')
    .getByRole('button', { name: /^(Velmora|Ninth Street Whistle|Duck Tax)/ })
  const [first = '', second = '', third = ''] = await rows.allTextContents()
  await beats.first().click()
  await expect(player).toContainText(first)
  await page.goBack()
  await goToMenu(page)
  await button(page, 'Game mode').click()
  await page.getByRole('radio', { name: /Endless Playlist/ }).click()
  await button(page, 'Play').click()

  await expect(player).toContainText(first)
  await expect(player).toContainText(second)
  await player.getByRole('button', { name: 'Next beat' }).click()
  await expect(player).toContainText(third)
  await expect(player).toContainText(first)

  await player.getByRole('button', { name: 'Pause' }).click()
  const words = page.getByRole('main').getByRole('button')
  await expect(words).not.toHaveCount(1) // the way back is one
  await button(page, 'Leave the game').click()
  await expect(button(page, 'Pause the beat')).toBeVisible()
  await expect(page.getByRole('main')).toContainText(first)
})
