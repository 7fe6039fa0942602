import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { ONE_WINDOW, openHome, openSettings } from './app'

/** What opens over a page, and closes with Escape. */
async function expectOverlay(page: Page, opener: string | RegExp, role: 'dialog' | 'alertdialog') {
  await page.getByRole('button', { name: opener }).click()
  const overlay = page.getByRole(role)
  await expect(overlay).toBeVisible()
  await expectAccessible(page)
  await page.keyboard.press('Escape')
  await expect(overlay).toBeHidden()
}

test('every control can be named, reached and hit', async ({ page }) => {
  await openHome(page, { developer: true })
  await expectAccessible(page)
  await openSettings(page)
  await expectAccessible(page)
  await expectOverlay(page, 'Delete My Data', 'alertdialog')

  await page.getByRole('link', { name: 'Design System' }).last().click()
  await expect(page.getByRole('heading', { name: 'Design System' })).toBeVisible()
  await expectAccessible(page)
  await expectOverlay(page, 'Open sheet', 'dialog')
})

test('the keyboard comes back from the tools to their button', { tag: ONE_WINDOW }, async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 })
  await openHome(page)
  const tools = page.getByRole('button', { name: 'Tools' })
  await tools.press('Enter')
  await page.getByRole('dialog').getByText('Rhyme Dictionary').press('Escape')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(tools).toBeFocused()
})
