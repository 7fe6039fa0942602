import { expect, test } from '@playwright/test'
import { openRouteList } from './app'

/** These leave at once, as a game without words does, or return to what is on the stack already. */
const ELSEWHERE = ['Splash', 'Onboarding', 'HomeMenu', 'LyrivoPlay', 'EndlessPlay', 'DebugInfo']

test('every route opens and leads back', async ({ page }) => {
  await openRouteList(page)
  const list = page.getByRole('heading', { name: 'DebugInfo', exact: true })
  const links = page.getByTestId('routes').getByRole('link')
  await expect(links).toHaveCount(29)
  for (const name of await links.allTextContents()) {
    if (ELSEWHERE.includes(name)) continue
    await links.filter({ hasText: new RegExp(`^${name}$`) }).click()
    await expect(list).toBeHidden()
    await expect(page.getByRole('heading').first()).toBeVisible()
    await page.goBack()
    await expect(list).toBeVisible()
  }
})
