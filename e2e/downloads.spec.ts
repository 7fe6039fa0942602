import { expect, test } from '@playwright/test'

test('connections cut anywhere and a closed page leave no broken beat', async ({ browser }) => {
  const { interruptDownloads, serveBrokenly } = await import('./beats/brokenHost.mjs')
  const host = await serveBrokenly(5)
  let arrived = 0
  for (const waitMs of [50, 300, 900, 5000]) {
    const context = await browser.newContext({ serviceWorkers: 'block' })
    const result = await interruptDownloads(context, host, waitMs)
    await context.close()
    expect(result).toMatchObject({ broken: [], absent: [] })
    arrived += result.arrived
  }
  expect(arrived).toBeGreaterThan(0)
  host.close()
})
