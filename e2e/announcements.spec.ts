import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { enter, reload } from './app'
import { openConsole, signIn } from './makers'

/** Types a text where it stands in the view that players will see. */
async function write(page: Page, placeholder: string, label: string, text: string) {
  await page.getByRole('button', { name: placeholder }).click()
  await page.getByRole('textbox', { name: label, exact: true }).fill(text)
}

const startNew = (page: Page) => page.getByRole('button', { name: '+ New Announcement' }).first().click()

async function publish(page: Page) {
  await page.getByRole('radio', { name: 'Live' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Publish' }).click()
  await expect(page.getByRole('button', { name: 'Delete' })).toBeVisible() // it is stored now
}

test('a maker publishes one post, schedules another, and players see the first', async ({ page }) => {
  await openConsole(page)
  await signIn(page, 'owner')
  await page.getByRole('link', { name: 'Home Feed' }).click()

  await startNew(page)
  await write(page, 'Announcement title', 'Title', 'Beat Drop & Contest!')
  await write(page, 'Body text.', 'Body', 'Bring your own words.')
  await page.getByRole('button', { name: 'Pick category' }).click()
  await page.getByRole('radio', { name: 'CONTEST' }).click()
  await page.getByRole('button', { name: 'Got it' }).click()
  await page.getByRole('textbox', { name: 'Label' }).fill('Warm up')
  await page.getByRole('radio', { name: 'Navigate' }).click()
  await page.getByRole('radio', { name: 'PlayMenu' }).click()
  await page.getByRole('button', { name: 'Apply' }).click()
  await expect(page.getByLabel('ID (auto from title)')).toHaveValue('beat-drop-n-contest')
  await page
    .getByRole('radiogroup', { name: /^Priority/ })
    .getByRole('radio', { name: '1' })
    .click()
  await expectAccessible(page)
  await publish(page)
  await page.getByRole('button', { name: '<< Back' }).click()

  await startNew(page)
  await page.getByLabel('Max app version (optional)').scrollIntoViewIfNeeded()
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByText('Title is required')).toBeInViewport()
  // The press that leaves a long text reaches the next one.
  await write(page, 'Announcement title', 'Title', 'Not before its day and not a day later')
  await write(page, 'Subtitle (optional)', 'Subtitle', 'Soon')
  await page.getByLabel('Publish date').fill('2099-06-01')
  await publish(page)

  // Changed text is not lost on the way to something else.
  await page
    .getByRole('button', { name: /^Not before its day/ })
    .last()
    .click()
  await page.getByRole('textbox', { name: 'Title', exact: true }).fill('Half a thought')
  await page.getByRole('button', { name: '<< Back' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Exit without saving' }).click()
  await expect(page.getByText('⏱ Scheduled').first()).toBeVisible()
  await expect(page.getByText('Jun 1 – No end date')).toBeVisible()
  await expect(page.getByText('Half a thought')).toHaveCount(0)
  await expectAccessible(page)

  await page.setViewportSize({ width: 390, height: 844 }) // wide windows show no news
  await reload(page)
  await enter(page)
  const news = page.getByRole('region', { name: 'News' })
  await news
    .getByRole('button', { name: /Beat Drop & Contest!/ })
    .first()
    .click()
  const sheet = page.getByRole('dialog', { name: 'Beat Drop & Contest!' })
  await expect(sheet.getByText('Bring your own words.')).toBeVisible()
  await expect(news.getByText('Not before its day')).toHaveCount(0)
  await sheet.getByRole('button', { name: 'Warm up' }).click()
  await expect(page.getByRole('heading', { name: 'Customize Your Game' })).toBeVisible()
})
