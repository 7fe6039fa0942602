import { expect, type Page, test } from '@playwright/test'
import { openHome } from './app'

/** Of the player, which comes before the menu's own button. */
const player = (page: Page, name: 'Play' | 'Pause') => page.getByRole('button', { name, exact: true }).first()

async function openFilters(page: Page) {
  await openHome(page)
  await page
    .getByRole('link', { name: 'Settings' })
    .or(page.getByRole('button', { name: 'Settings' }))
    .click()
  await page.getByRole('link', { name: /^Content Filter/ }).click()
  return (name: string) => page.getByRole('switch', { name })
}

test('two tabs take over what the other has changed, and lose nothing', async ({ page, context }) => {
  const first = await openFilters(page)
  const second = await openFilters(await context.newPage())
  for (const isOn of [true, false, true]) {
    await first('Mild Profanity').click()
    await expect(second('Mild Profanity')).toBeChecked({ checked: isOn })
    await second('Toilet Humor').click()
    await expect(first('Toilet Humor')).toBeChecked({ checked: isOn })
  }
  const third = await openFilters(await context.newPage())
  for (const name of ['Mild Profanity', 'Toilet Humor']) await expect(third(name)).toBeChecked()
})

test('only the tab where Play was last pressed sounds', async ({ page, context }) => {
  await openHome(page)
  await expect(player(page, 'Pause')).toBeVisible()

  const second = await context.newPage()
  await openHome(second)
  await expect(player(second, 'Play')).toBeVisible()
  await expect(player(page, 'Pause')).toBeVisible()

  await player(second, 'Play').click()
  await expect(player(second, 'Pause')).toBeVisible()
  await expect(player(page, 'Play')).toBeVisible()

  await player(page, 'Play').click()
  await expect(player(second, 'Play')).toBeVisible()
})
