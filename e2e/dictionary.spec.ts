import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { openHome, openMenu, skipToReview } from './app'

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click()

const isWordInfoOnDevice = (page: Page) =>
  page.evaluate(async () => {
    const done = <T>(request: IDBRequest<T>) =>
      new Promise<T>(resolve => {
        request.onsuccess = () => resolve(request.result)
      })
    const database = await done(indexedDB.open('lyrivo-files'))
    const keys = await done(database.transaction('files').objectStore('files').getAllKeys())
    database.close()
    return keys.some(key => String(key).includes('word-info'))
  })

test('from a word of the review to a rhyme, to its meaning and back; then without a network', async ({
  page,
  context,
}) => {
  await openMenu(page)
  await press(page, /^Advanced/)
  await page.getByRole('radio', { name: '8 bars' }).click()
  await press(page, 'Play')
  const review = page.getByRole('heading', { name: 'Good job!' })
  await skipToReview(page)

  const words = page.getByLabel('Words of the game').getByRole('button')
  const dictionary = page.getByRole('dialog', { name: 'Magic Dictionary' })
  const field = dictionary.getByRole('textbox')
  await words.first().click()
  await press(page, 'Lookup word')
  await expect(dictionary).toContainText(`Results for “${await words.first().getAttribute('aria-label')}”`)

  const rhyme = dictionary.getByRole('button', { name: /(Perfect|Near)/ }).first()
  const [word = ''] = ((await rhyme.textContent()) ?? '').split(/Perfect|Near/)
  await rhyme.click()
  await press(page, 'Lookup word')
  await expect(field).toHaveValue(word)
  await press(page, 'Dictionary')
  await expect(dictionary).toContainText(/Definitions|No definitions found for this word/)
  await expect.poll(() => isWordInfoOnDevice(page)).toBe(true)
  await page.keyboard.press('Escape')
  await expect(dictionary).toBeHidden()
  await expect(review).toBeVisible()

  await context.setOffline(true)
  await words.last().click()
  await press(page, 'Lookup word')
  await field.fill('zebra')
  await expect(dictionary).toContainText('black-and-white striped African equines')
})

test('meanings that cannot be fetched are no unknown word, and come once there is a network', async ({
  page,
}) => {
  const wordInfo = '**/word-info*'
  await page.route(wordInfo, route => route.abort())
  await openHome(page)
  await page.getByRole('button', { name: 'Tools' }).click()
  await page.getByText('Rhyme Dictionary').click()
  await expect(page.getByRole('textbox')).toBeFocused()
  await page.keyboard.type('zebra')
  await expect(page.getByRole('main')).toContainText('Results for “zebra”')
  await expectAccessible(page)
  await press(page, 'Thesaurus')
  await expect(page.getByText('Word information could not be loaded.')).toBeVisible()
  await press(page, 'Rhyme Breakdown')
  await expect(page.getByText('rhymes on: IY1 B R AH0')).toBeVisible()
  await press(page, 'Word Stats')
  await expect(page.getByText('Uncommon')).toBeVisible()

  await page.unroute(wordInfo)
  const again = page.getByRole('button', { name: 'Try again' }).last()
  await expect(async () => {
    if (await again.isVisible()) await again.click({ timeout: 1000 }) // the tab may just ask by itself
    await expect(page.getByText('Noun', { exact: true })).toBeVisible({ timeout: 3000 })
  }).toPass()
})
