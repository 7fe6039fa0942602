import { expect, type Page, test } from '@playwright/test'
import { goToMenu, openRouteList } from './app'

const BYTES_PER_SECOND = 8000
/** Each beat ends a bar or two after its drop. */
const SECONDS = { A001: 17, A008: 13, ZLT007: 26 }

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name, exact: true }).last()

test('one game follows the other, also when a beat is skipped, until the player leaves', async ({ page }) => {
  const { BEAT } = await import('./beats/brokenHost.mjs')
  await page.route(/\.mp3$/, async route => {
    const beat = Object.entries(SECONDS).find(([id]) => route.request().url().includes(id))
    if (!beat) return route.fulfill({ status: 404 })
    const body = BEAT.subarray(0, BYTES_PER_SECOND * beat[1])
    await route.fulfill({ body, contentType: 'audio/mpeg' })
  })
  await openRouteList(page)
  await button(page, 'Download every beat').click()
  await expect(page.getByRole('status', { name: /^Downloading/ })).toBeHidden()
  await button(page, 'Play the beats on the device').click()
  await page.goBack()
  await expect(page.getByRole('link', { name: 'Debug Info' }).last()).toBeVisible()
  await page.goBack()
  await goToMenu(page)
  await button(page, 'Game mode').click()
  await page.getByRole('radio', { name: /Endless Playlist/ }).click()
  await button(page, 'Play').click()

  const player = page.getByRole('region', { name: 'Player' })
  await expect(player).toContainText('Velmora')
  await expect(player).toContainText('Ninth Street Whistle')
  await player.getByRole('button', { name: 'Next beat' }).click()
  await expect(player).toContainText('Duck Tax')
  await expect(player).toContainText('Velmora')

  await player.getByRole('button', { name: 'Pause' }).click()
  const words = page.getByRole('main').getByRole('button')
  await expect(words).not.toHaveCount(1) // the way back is one
  await button(page, 'Leave the game').click()
  await expect(button(page, 'Pause the beat')).toBeVisible()
  await expect(page.getByRole('main')).toContainText('Velmora')
})
