import { expect, test } from '@playwright/test'

test('connections cut anywhere and a closed page leave no broken beat', async ({ browser }) => {
  const { interruptDownloads, serveBrokenly } = await import('./beats/brokenHost.mjs')
  const results = await Promise.all(
    [50, 300, 900, 5000].map(async (waitMs, index) => {
      const host = await serveBrokenly(5 + index)
      const context = await browser.newContext({ serviceWorkers: 'block' })
      const result = await interruptDownloads(context, host, waitMs)
      await context.close()
      host.close()
      expect(result).toMatchObject({ broken: [], absent: [] })
      return result.arrived
    }),
  )
  expect(Math.max(...results)).toBeGreaterThan(0)
})
