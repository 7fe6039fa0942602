import { expect, test } from '@playwright/test'
import { openHome, openLibrary } from './app'
import { openConsole, signIn } from './makers'

test('by keyboard alone to the menu, through its choices and back', async ({ page }) => {
  await openHome(page)
  const main = page.getByRole('main')
  const menu = page.getByRole('heading', { name: 'Customize Your Game' })
  const link = page.getByRole('link', { name: 'Play', exact: true })
  const orb = main.getByRole('button', { name: 'Play', exact: true }).last()
  await link.or(orb).first().press('Enter')
  await expect(menu).toBeFocused()

  // The choices are one stop, and the arrow keys choose among them.
  const lastOnly = main.getByRole('radio', { name: 'Last Only' })
  await main.getByRole('radio', { name: 'All Words' }).press('ArrowLeft')
  await expect(lastOnly).toBeFocused()
  await expect(lastOnly).toBeChecked()
  await page.keyboard.press('Tab')
  await expect(main.getByRole('radiogroup').locator(':focus')).toHaveCount(0)
  await page.keyboard.press('Shift+Tab')
  await expect(lastOnly).toBeFocused()

  // Pausing and resuming change the panel, not where the keyboard stands.
  await main.getByRole('button', { name: 'Play', exact: true }).last().press('Enter')
  await expect(page.getByRole('button', { name: 'Leave the game' })).toBeVisible()
  const pause = page.getByRole('button', { name: 'Pause' })
  await expect(pause).toBeEnabled()
  await page.keyboard.press('Space')
  await expect(page.getByRole('button', { name: 'Resume' })).toBeVisible()
  await page.keyboard.press('Space')
  await pause.focus()
  for (const key of ['Enter', 'Enter']) await page.keyboard.down(key) // held: it presses once
  await page.keyboard.up('Enter')
  await expect(page.getByRole('button', { name: 'Resume' })).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(pause).toBeFocused()

  // Who comes back goes on where they were.
  await page.keyboard.press('Escape')
  await expect(main.getByRole('button', { name: 'Play', exact: true }).last()).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(link.or(orb).first()).toBeFocused() // the sidebar's link has been drawn anew
})

test('a search that is called off at once leaves the keyboard where it was', async ({ page }) => {
  await openHome(page)
  await openLibrary(page)
  const search = page.getByRole('button', { name: 'Search beats' })
  await search.press('Enter')
  await page.keyboard.press('Escape')
  await expect(search).toBeFocused()

  await search.press('Enter')
  for (const key of ['a', 'Backspace', 'Tab']) await page.keyboard.press(key)
  await expect(page.getByRole('main').getByRole('button', { name: 'Cancel' })).toBeFocused()
})

test('in the console the keyboard goes on where it stood', async ({ page }) => {
  const button = (name: string | RegExp) => page.getByRole('main').getByRole('button', { name })
  await openConsole(page)
  await signIn(page, 'owner')
  await page.getByRole('link', { name: 'Patterns' }).press('Enter')
  await button(/^ABAB/).press('Enter')
  await expect(page.getByRole('heading', { name: 'ABAB' })).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(button(/^ABAB/)).toBeFocused()

  await page.getByRole('tab', { name: 'Artists' }).press('Enter')
  await button('Move to Trash Nadja Volt').press('Enter')
  await expect(page.getByRole('alertdialog')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(button('Move to Trash Nadja Volt')).toBeFocused()

  await page.getByRole('tab', { name: 'Home Feed' }).press('Enter')
  await button('+ New Announcement').first().press('Enter')
  await button('Announcement title').press('Enter')
  await page.keyboard.type('Party')
  await page.keyboard.press('Tab')
  await expect(button('Subtitle (optional)')).toBeFocused()

  await page.getByRole('tab', { name: 'Artists' }).press('Enter')
  await expect(page.getByRole('heading', { name: 'Artists' })).toBeFocused()
})
