import { expect, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { openForDevelopers, openHome } from './app'

test('every control can be named, reached and hit', async ({ page }) => {
  await openHome(page, { developer: true })
  await expectAccessible(page)

  await openForDevelopers(page, 'Design System')
  await expect(page.getByRole('heading', { name: 'Second design' })).toBeVisible()
  await expectAccessible(page)

  for (const opener of ['# Words 4 words', 'Popup', 'Question', 'Opens a sheet']) {
    await page.getByRole('button', { name: opener, exact: true }).click()
    const overlay = page.getByRole(/Question/.test(opener) ? 'alertdialog' : 'dialog')
    await expect(overlay).toBeVisible()
    await expectAccessible(page)
    await page.keyboard.press('Escape')
    await expect(overlay).toBeHidden()
  }
})

test('the keyboard comes back from the tools to their button', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 })
  await openHome(page)
  const tools = page.getByRole('button', { name: 'Tools' })
  await tools.press('Enter')
  await page.getByRole('dialog').getByText('Rhyme Dictionary').press('Escape')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(tools).toBeFocused()
})
