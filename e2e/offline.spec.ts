import { expect, test } from '@playwright/test'
import { enter, openHome } from './app'

test.use({ serviceWorkers: 'allow' })

test('the app opens and plays again without a network', async ({ page, context }) => {
  await openHome(page)
  await page.evaluate(() => navigator.serviceWorker.ready)
  await context.setOffline(true)
  await page.reload()
  await enter(page)
  await expect(page.getByText('Velmora').last()).toBeVisible()
})
