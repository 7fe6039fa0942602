import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { enter, ONE_WINDOW, openForDevelopers, openLibrary, reload } from './app'
import { openConsole, signIn } from './makers'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })
async function answer(page: Page, name: string) {
  const question = page.getByRole('alertdialog')
  await question.getByRole('button', { name, exact: true }).click()
  await expect(question).toHaveCount(0)
}
const artists = (page: Page) => page.getByRole('table', { name: 'Artists' })
/** Screen readers are told of it, too. */
const count = (page: Page, text: string) => page.getByText(text).first()

test('an artist is trashed, comes back, and makes room for a new one, whom players meet', async ({
  page,
}) => {
  await openConsole(page)
  await signIn(page, 'owner')
  await page.getByRole('link', { name: 'Artists' }).click()
  await expect(count(page, '5 of 5 active artists')).toBeVisible()
  await expect(button(page, /1 unassociated R2 folder/)).toBeVisible()

  for (const next of ['↻ Restore', '🔥 Delete']) {
    await button(page, 'Move to Trash Nadja Volt').click()
    await answer(page, 'Move to Trash')
    await button(page, '🗑 Trash (1)').click()
    await expect(artists(page)).toContainText('90 days')
    await button(page, `${next} Nadja Volt`).click()
    if (next === '🔥 Delete') {
      await answer(page, 'OK') // not while players have a beat of hers
      await page.getByRole('tab', { name: 'Beats' }).click()
      await button(page, 'Move to Trash Last Platform').click()
      await answer(page, 'Move to Trash')
      await page.getByRole('tab', { name: 'Artists' }).click()
      await button(page, `${next} Nadja Volt`).click()
      await answer(page, 'Delete forever')
    }
    await expect(page.getByText('Trash is empty.')).toBeVisible()
    await button(page, '← Back to Active').click()
    await expect(count(page, next === '↻ Restore' ? '5 of 5' : '4 of 4')).toBeVisible()
  }

  // Her folder waits for somebody, and her beat for an artist with her ID.
  await button(page, /2 unassociated R2 folders/).click()
  await expectAccessible(page)
  await button(page, 'Adopt nadja-volt').click()
  await page.getByLabel('Artist ID (required, manual)').fill('ZLT')
  await page.getByLabel('Name', { exact: true }).fill('DJ Vocco')
  await button(page, 'Browse R2 Folder Name').click()
  await button(page, /^vocco/).click()
  await button(page, 'Pick Image URL').click()
  await expectAccessible(page)
  await button(page, /^portrait\.webp/).click()
  await expect(page.getByLabel('Image URL', { exact: true })).toHaveValue(/webp, \d+ KB/)
  await button(page, 'Save').click()
  await answer(page, 'Save')
  await expect(page.getByRole('alert')).toContainText('taken already')
  await page.getByLabel('Artist ID (required, manual)').fill('NVO')
  await button(page, 'Save').click()
  await answer(page, 'Save')
  await expect(page.getByRole('heading', { name: 'DJ Vocco' })).toBeVisible()
  await expectAccessible(page)
  await button(page, '<< Back').click()
  await expect(artists(page)).toContainText('DJ Vocco')
  await page.getByRole('tab', { name: 'Beats' }).click()
  await button(page, /^🗑 Trash/).click()
  await button(page, '↻ Restore Last Platform').click()
  await expect(button(page, '↻ Restore Last Platform')).toHaveCount(0)

  await reload(page)
  await enter(page)
  await openLibrary(page)
  await button(page, 'More about Last Platform').click()
  await button(page, 'About DJ Vocco').click()
  await expect(page.getByRole('heading', { name: 'DJ Vocco', exact: true })).toBeVisible()
  await page.getByRole('listitem').filter({ hasText: 'Last Platform' }).getByRole('button').first().click()
  await expect(page.getByRole('region', { name: 'Player' })).toContainText('Last Platform')
})

test('what a maker typed before the browser crashed is offered again', { tag: ONE_WINDOW }, async ({
  page,
  context,
}) => {
  await openConsole(page)
  await signIn(page, 'owner')
  await page.getByRole('link', { name: 'Artists' }).click()
  await page.getByRole('button', { name: '+ New Artist' }).click()
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Nova Reef')
  const kept = () => Object.keys(localStorage).filter(key => key.includes('console.artists.typing'))
  await expect.poll(() => page.evaluate(kept)).toHaveLength(1)
  await page.close() // asks nothing

  const next = await context.newPage()
  await openForDevelopers(next, 'Data Management')
  await next.getByRole('link', { name: 'Artists' }).click()
  await next.getByRole('button', { name: '+ New Artist' }).click()
  await next.getByRole('button', { name: 'Go on typing' }).click()
  await expect(next.getByRole('textbox', { name: 'Name', exact: true })).toHaveValue('Nova Reef')
})
