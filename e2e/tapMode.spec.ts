import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { openMenu } from './app'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name, exact: true }).last()

test('a tapped tempo brings words, which rest with a pause and can be replaced', async ({ page }) => {
  await openMenu(page)
  await button(page, 'Game mode').click()
  await page.getByRole('radio', { name: /No Beat/ }).click()
  await button(page, 'Play').click()
  await expect(button(page, 'Play')).toBeDisabled()
  const box = page.getByRole('button', { name: /^Tap$|BPM$/ })
  const { x, y } = (await box.boundingBox()) as DOMRect
  await expect(async () => {
    for (let tap = 0; tap < 3; tap++) {
      await page.mouse.click(x + 20, y + 20)
      await page.waitForTimeout(400)
    }
    await expect(box).toContainText(/\dBPM/, { timeout: 500 })
  }).toPass()
  await expectAccessible(page)

  await button(page, 'Play').click()
  await page.waitForTimeout(500)
  await button(page, 'Pause').click()
  const wordButtons = page.getByRole('main').getByRole('button', { name: /^[a-z]+$/ })
  await expect(wordButtons).toHaveCount(5)
  const first = await wordButtons.evaluateAll(all => all.map(one => one.ariaLabel))
  await button(page, 'New words').click()
  await expect(wordButtons).toHaveCount(0)
  await expect(page.locator('[aria-live]').filter({ hasText: /^\w+, \w+$/ })).toHaveCount(1) // those of the first two bars
  await button(page, 'Play').click()
  await button(page, 'Pause').click()
  await expect(wordButtons).toHaveCount(5)
  expect(await wordButtons.evaluateAll(all => all.map(one => one.ariaLabel))).not.toEqual(first)

  await button(page, 'Leave the game').click()
  await expect(page.getByRole('heading', { name: 'Customize Your Game' })).toBeVisible()
})
