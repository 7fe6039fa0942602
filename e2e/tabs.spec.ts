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

test('changes that two tabs make in the same moment are all kept', async ({ page, context }) => {
  const tabs = [page, await context.newPage()]
  const names = ['Mild Profanity', 'Toilet Humor']
  for (const tab of tabs) await openFilters(tab)
  for (let round = 1; round <= 12; round++) {
    const at = Date.now() + 150
    const press = ([name, at]: readonly [string, number]) => {
      const found = document.querySelector<HTMLElement>(`[role=switch][aria-label="${name}"]`)
      while (Date.now() < at); // both tabs at once
      found?.click()
    }
    await Promise.all(tabs.map((tab, index) => tab.evaluate(press, [names[index] ?? '', at] as const)))
    for (const tab of tabs) {
      for (const name of names) {
        await expect(tab.getByRole('switch', { name })).toBeChecked({ checked: round % 2 === 1 })
      }
    }
  }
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
