import { expect, type Page, test } from '@playwright/test'
import { goToFirstStep, lookForUpdate } from './app'

test.use({ serviceWorkers: 'allow' })

const ageGate = (page: Page) => page.getByRole('button', { name: 'I am 13 or older' })

test('a new version comes whole or not at all, with the next start and under no open page', async ({
  page,
  context,
}) => {
  const { serveMoving, versionOf } = await import('./updates/movingHost.mjs')
  const host = await serveMoving()
  const start = async (at: Page, version: number) => {
    await at.goto(host.url).catch(() => {}) // a version that takes over loads the page once more
    await expect.poll(() => versionOf(at).catch(() => 0)).toBe(version)
    await expect(ageGate(at)).toBeVisible()
  }
  await start(page, 1)
  await lookForUpdate(page)

  host.moveOn()
  host.trouble = { kind: 'lies', at: /index-.*\.js$/ }
  await start(page, 1)
  await lookForUpdate(page)
  await start(page, 1)

  host.trouble = null
  await lookForUpdate(page)
  const second = await context.newPage()
  await start(second, 1)
  await page.close()
  await start(second, 2)

  host.trouble = { kind: 'isSilent', at: /./ }
  await start(second, 2)
  host.recover()

  // A page that lacks a part which the host has no more gets the new version. The other one goes on.
  host.moveOn()
  await lookForUpdate(second)
  const third = await context.newPage()
  await start(third, 2)
  await third.evaluate(() => void (globalThis as { loadAgain?: () => void }).loadAgain?.())
  await expect.poll(() => versionOf(third).catch(() => 0)).toBe(3)
  await goToFirstStep(second)
  expect(await versionOf(second)).toBe(2)
  host.close()
})

test('a version that breaks at its start gives way to the next', async ({ page }) => {
  const { serveMoving, versionOf } = await import('./updates/movingHost.mjs')
  const host = await serveMoving()
  await page.clock.install()
  await page.goto(host.url)
  await lookForUpdate(page)
  host.moveOn({ isFaulty: true })
  await lookForUpdate(page)
  await page.goto(host.url).catch(() => {}) // it loads the page once more
  await expect(page.getByText('Lyrivo could not be loaded.')).toBeVisible()
  host.moveOn()
  await page.clock.runFor(10_000)
  const startAgain = async () => {
    await page.goto(host.url).catch(() => {})
    return versionOf(page).catch(() => 0)
  }
  await expect.poll(startAgain).toBe(3)
  await expect(ageGate(page)).toBeVisible()
  host.close()
})

test('a host that answers wrongly, or not at all, is asked again', async ({ browser }) => {
  const { serveMoving } = await import('./updates/movingHost.mjs')
  const host = await serveMoving()
  for (const kind of ['lies', 'isSilent']) {
    for (const at of [host.firstScript, host.laterScripts]) {
      const context = await browser.newContext({ serviceWorkers: 'block' })
      const page = await context.newPage()
      if (kind === 'isSilent') await page.clock.install()
      host.trouble = { kind, at }
      await page.goto(host.url, { waitUntil: 'commit' })
      const needsMore = at === host.laterScripts // the first pages do not
      if (needsMore) await goToFirstStep(page)
      else await expect(page.getByText(/^(Lyrivo is warming up …|Lyrivo could not .*)$/)).toBeVisible()
      if (kind === 'isSilent') await page.clock.runFor(20_000)
      const tryAgain = page.getByRole('button', { name: 'Try again' })
      await expect(tryAgain).toBeVisible()
      host.trouble = null
      await tryAgain.click()
      await expect(needsMore ? page.getByText('#1') : ageGate(page)).toBeVisible()
      await context.close()
    }
  }
  host.close()
})
