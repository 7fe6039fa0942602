import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { openHome } from './app'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name, exact: true })
const choose = async (page: Page, chip: RegExp, option: string) => {
  await button(page, chip).click()
  // The choices of the chip before may still be closing.
  await page.getByRole('radio', { name: option, exact: true }).last().click()
}

test('words are drawn with the chosen settings, and one leads to the dictionary', async ({ page }) => {
  await openHome(page)
  await page.getByRole('button', { name: 'Tools' }).or(page.getByText('More Rap Tools')).first().click()
  await page
    .getByText(/^Random Word/)
    .first()
    .click()
  const words = button(page, /^[a-z']+$/)
  await expect(words).toHaveCount(20)
  await expectAccessible(page)

  await button(page, /# Words/).click()
  await expect(page.getByRole('dialog')).toBeVisible()
  await expectAccessible(page)
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toBeHidden()

  await choose(page, /# Words/, '2')
  await choose(page, /# Rhymes/, '1')
  await expect(words).toHaveCount(20)
  await button(page, 'Generate new words').click()
  await expect(words).toHaveCount(4)

  const word = (await words.first().textContent()) ?? ''
  await words.first().click()
  await page.getByRole('button', { name: 'Lookup word' }).click()
  await expect(page.getByRole('dialog', { name: 'Magic Dictionary' })).toContainText(new RegExp(word, 'i'))
})
