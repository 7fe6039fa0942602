import { expect, type Page, test } from '@playwright/test'

test.use({ serviceWorkers: 'allow' })

/** Until the browser has looked for a new version, and has taken or refused it. */
const lookForUpdate = (page: Page) =>
  page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready
    await registration.update()
    const { installing } = registration
    if (installing)
      await new Promise(done => installing.addEventListener('statechange', done, { once: true }))
  })

test('a new version comes whole or not at all, with the next start and under no open page', async ({
  page,
  context,
}) => {
  const { serveMoving, versionOf } = await import('./updates/movingHost.mjs')
  const host = await serveMoving()
  const start = async (at: Page, version: number) => {
    await at.goto(host.url).catch(() => {}) // a version that takes over loads the page once more
    await expect.poll(() => versionOf(at).catch(() => 0)).toBe(version)
    await expect(at.getByRole('button', { name: 'I am 13 or older' })).toBeVisible()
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
  host.close()
})
