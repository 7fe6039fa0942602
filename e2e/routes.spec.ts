import { expect, type Page, test } from '@playwright/test'
import { ONE_WINDOW, openForDevelopers, openHome, openSettings } from './app'

/** Opens each page that this one leads to, and comes back. */
async function visitEach(page: Page, home: string, role: 'link' | 'button', names: (string | RegExp)[]) {
  const title = page.getByRole('heading', { name: home, exact: true })
  for (const name of names) {
    await expect(title).toBeVisible()
    await page.getByRole('main').getByRole(role, { name }).last().click()
    await expect(title).toBeHidden()
    await expect(page.getByRole('heading').first()).toBeVisible()
    await page.goBack()
  }
  await expect(title).toBeVisible()
}

test('every page that the settings lead to opens and leads back', async ({ page }) => {
  await openHome(page, { developer: true })
  await openSettings(page)
  const texts = await page.getByRole('main').getByRole('link').allInnerTexts()
  expect(texts.length).toBeGreaterThan(8)
  const names = texts.map(text => text.replace(/\s+/g, ' ').trim())
  await visitEach(page, 'Settings', 'link', names)

  await page.getByRole('link', { name: /^FAQ/ }).click()
  await page.getByRole('button', { name: 'What is Lyrivo?' }).click()
  await expect(page.getByText(/^A place to practise/)).toBeVisible()
  await expect(page.getByText(/^Headphones without a cable/)).toBeHidden()
})

test('every page that the diagnostics lead to opens and leads back', async ({ page }) => {
  await openForDevelopers(page, 'Debug Info')
  const pages = ['Data Management', 'Operating Plan', 'Theme Viewer', 'About', 'Player Settings']
  await visitEach(page, 'Debug Info', 'button', pages)
  await page.getByRole('button', { name: 'Player Settings' }).click()
  await visitEach(page, 'Player Settings', 'link', [/^View Queue/])
})

test('another page that is asked for right after a way back is reached', { tag: ONE_WINDOW }, async ({
  page,
}) => {
  await page.route('/elsewhere', async route => {
    await new Promise(answer => setTimeout(answer, 1000)) // longer than the app takes to tidy its history
    await route.fulfill({ body: 'Arrived' })
  })
  await openHome(page)
  await openSettings(page)
  await page.getByRole('button', { name: 'Back', exact: true }).click()
  await page.goto('/elsewhere')
  await expect(page.getByText('Arrived')).toBeVisible()
})
