import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { enter, openLibrary, reload } from './app'
import { openConsole, signIn } from './makers'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const press = (page: Page, name: string | RegExp) => button(page, name).click()
const confirm = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name }).click()

async function type(page: Page, label: string, text: string) {
  await page.getByLabel(label, { exact: true }).fill(text)
  await page.getByLabel(label, { exact: true }).press('Enter')
}

async function lookIntoLibrary(page: Page) {
  await enter(page)
  await openLibrary(page)
}

test('a beat is timed by ear, published and played; trashed, it is gone until it is restored', async ({
  page,
  context,
}) => {
  await openConsole(page)
  await signIn(page, 'owner')
  await page.getByRole('link', { name: 'Beats' }).click()
  await press(page, '+ New Beat')

  await press(page, 'Artist: Select artist…')
  await button(page, /Nadja Volt/).click()
  await expect(page.getByLabel('Beat ID (auto from artist)', { exact: true })).toHaveValue('NVO002')
  await press(page, 'Pick MP3 URL')
  await button(page, /NVO001\.mp3/).click()
  await page.getByLabel('Title', { exact: true }).fill('Second Platform')
  await type(page, 'Release Date', '2026-01-01')
  await page.getByRole('checkbox', { name: 'Drill' }).click()
  await page.getByRole('checkbox', { name: 'Cold' }).click()

  // The bars follow what is typed, while the beat plays.
  await press(page, /Tune Beat Timing/)
  await type(page, 'BPM', '142')
  await type(page, 'Beat Drop (mm:ss.dd)', '0:20')
  await type(page, 'End (mm:ss.dd)', '2:42.4')
  await expectAccessible(page)
  await press(page, 'From Beat Drop')
  await expect(page.getByText(/^Bar [1-9]$/)).toBeVisible()
  await expect(page.getByRole('region', { name: 'Player' })).toHaveCount(0)
  await type(page, 'Beat Drop (mm:ss.dd)', '2:00')
  await expect(page.getByText(/^Bar -\d+$/)).toBeVisible()
  await type(page, 'Beat Drop (mm:ss.dd)', '0:13.7')

  await press(page, 'Save')
  await confirm(page, 'Save')
  await expect(page.getByLabel('Beat ID (locked after create)', { exact: true })).toHaveValue('NVO002')
  await press(page, '<< Back')
  const row = page.getByRole('row', { name: /Second Platform/ })
  await expect(row).toContainText('✓ Live')
  await expectAccessible(page)

  const other = await context.newPage()
  const inLibrary = other.getByRole('listitem').filter({ hasText: 'Second Platform' })
  await other.goto('/')
  await lookIntoLibrary(other)
  await inLibrary.getByRole('button').first().click()
  const player = other.getByRole('region', { name: 'Player' })
  await expect(player).toContainText('Second Platform')
  await expect(player).toContainText('Nadja Volt')

  await row.getByRole('button', { name: /^Move to Trash/ }).click()
  await confirm(page, 'Move to Trash')
  await expect(row).toHaveCount(0)
  await reload(other)
  await lookIntoLibrary(other)
  await expect(other.getByRole('listitem').first()).toBeVisible()
  await expect(inLibrary).toHaveCount(0)

  await press(page, /Trash \(\d+\)/)
  await row.getByRole('button', { name: /Restore/ }).click()
  await expect(row).toHaveCount(0)
  await press(page, '← Back to Active')
  await expect(row).toContainText('✓ Live')
})
