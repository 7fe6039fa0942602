import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { openAfter } from './app'
import { openConsole, signIn } from './makers'

async function openArea(page: Page, name: string) {
  await openConsole(page)
  await signIn(page, 'owner')
  await page.getByRole('link', { name }).click()
}

test('the streak reminder says what a maker has written', async ({ page, viewport }) => {
  test.skip((viewport?.width ?? 0) >= 1280, 'wide windows have no news')
  await openArea(page, 'Home Feed')
  await page.getByRole('radio', { name: 'Automated' }).click()
  const atRisk = page.getByRole('group', { name: 'At-risk reminder' })
  await atRisk.getByLabel('Card title').fill('{days} days! Keep rapping')
  await expect(atRisk.getByText('5 days! Keep rapping')).toBeVisible()
  await atRisk.getByRole('button', { name: 'Edit thumbnail' }).click()
  await page.getByRole('radio', { name: '🎤' }).click()
  await page.getByRole('button', { name: 'Apply' }).click()
  await expectAccessible(page)

  // Changed text is not lost on the way to something else.
  await page.getByRole('button', { name: '‹ Back' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Do not exit' }).click()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await expect(page.getByRole('button', { name: 'Saved ✓' })).toBeVisible()

  await page.getByRole('button', { name: '‹ Back' }).click()
  await expect(atRisk).toHaveCount(0)
  for (const name of ['Posts', 'Automated']) await page.getByRole('radio', { name }).click()
  await expect(atRisk).toBeVisible()

  await openAfter(page, { 1: 30, 2: 30 })
  const news = page.getByRole('region', { name: 'News' })
  await news.getByRole('button', { name: /^Card 2 of/ }).click()
  await expect(news.getByRole('button', { name: /2 days! Keep rapping/ })).toContainText('🎤')
})

test('word lists and patterns are marked and exported for the next build', async ({ page }) => {
  await openArea(page, 'Pre-shipped Content')
  const shipped = page.getByText(/^\d+ of \d+ pre-shipped/).first()
  const total = (await shipped.innerText()).match(/of (\d+)/)?.[1]
  await expect(shipped).toHaveText(`${total} of ${total} pre-shipped`)
  await page.getByRole('button', { name: '✓ Pre-shipped: Elementary' }).click()
  await expect(page.getByRole('button', { name: 'Add to shipped: Elementary' })).toBeEnabled()
  await expect(shipped).toHaveText(`${Number(total) - 1} of ${total} pre-shipped`)
  await expectAccessible(page)

  const files: Record<string, { id: string; preShipped: boolean }[]> = {}
  page.on('download', async download => {
    let text = ''
    for await (const part of await download.createReadStream()) text += part
    files[download.suggestedFilename()] = JSON.parse(text)
  })
  await page.getByRole('button', { name: /Export pre-shipped files/ }).click()
  await expect(page.getByRole('alertdialog', { name: 'Exported' })).toBeVisible()
  await expect.poll(() => Object.keys(files)).toHaveLength(2)
  const lists = files['LyrivoCloudWordLists.json'] ?? []
  expect(lists).toHaveLength(Number(total) - 1)
  expect(lists.find(({ id }) => id === 'basic')).toMatchObject({
    preShipped: true,
    updatedAt: { type: 'firestore/timestamp/1.0' },
  })
  expect(lists.map(({ id }) => id)).not.toContain('elementary')
  expect(files['LyrivoCloudPatterns.json']?.map(({ id }) => id)).toContain('aabb')
})

test('genres are put in order and saved without doubles', async ({ page }) => {
  await openArea(page, 'Genres and Moods')
  const genres = page.getByLabel(/^Genre \d+$/)
  const count = await genres.count()
  const [first, second] = [await genres.nth(0).inputValue(), await genres.nth(1).inputValue()]
  await page.getByRole('button', { name: `Move down ${first}` }).press('Enter')
  await page.keyboard.press('Enter') // goes on with the same entry
  await expect(genres.nth(2)).toHaveValue(first)
  await page.getByRole('button', { name: '+ Add' }).first().click()
  await page.keyboard.type(` ${second.toUpperCase()} `)
  await expectAccessible(page)

  // Refresh would put the stored lists in place of these.
  await page.getByRole('button', { name: 'Refresh' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Do not exit' }).click()
  await page.getByRole('button', { name: 'Save Changes' }).click()
  const question = page.getByRole('alertdialog', { name: 'Save Genres & Moods?' })
  await expect(question).toContainText(`Write ${count} genres`)
  await question.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByRole('button', { name: 'Saved ✓' })).toBeVisible()
  await expect(genres).toHaveCount(count)
  await page.getByRole('button', { name: 'Refresh' }).click()
  await expect(genres.nth(0)).toHaveValue(second)
  await expect(genres.nth(2)).toHaveValue(first)
})

test('hidden words can be looked up', async ({ page }) => {
  await openArea(page, 'Content Filters')
  await expect(page.getByText(/^\d+ words — Removed from the dictionary/)).toBeVisible()
  await page.getByLabel('Filter words…').fill('no such word')
  await expect(page.getByText('No words match.')).toBeVisible()
  await page.getByRole('radio', { name: /^Single Letters/ }).click()
  await page.getByLabel('Filter words…').fill(' B ')
  await expect(page.getByText(/^1 word — Hidden by default/)).toBeVisible()
  await expectAccessible(page)
})
