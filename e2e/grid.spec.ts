import { expect, type Page, test } from '@playwright/test'
import beats from '../beats/catalogue.json'
import { openGame } from './app'

declare global {
  interface Window {
    drawnBeat?: number
    heardMs(): number | null
  }
}

const { bpm, dropMs } = beats.find(({ id }) => id === 'ZLT007') ?? { bpm: 0, dropMs: 0 }

const drawnBeat = (page: Page) => page.evaluate(() => window.drawnBeat ?? Number.NaN)

test('the ball lands on the beat that is heard, also after a pause and a jump', async ({ page }) => {
  const msOff = async () => {
    const now = await page.evaluate(() => ({ beat: window.drawnBeat, heardMs: window.heardMs() }))
    return Math.abs(dropMs + ((now.beat ?? Number.NaN) * 60_000) / bpm - (now.heardMs ?? Number.NaN))
  }
  const expectInTime = () => expect.poll(msOff).toBeLessThan(50)

  await page.addInitScript({ path: 'bench/_heardMs.js' })
  await page.addInitScript(() => {
    window.onGridFrame = beat => {
      window.drawnBeat = beat
    }
  })
  await openGame(page)
  await expect.poll(() => drawnBeat(page)).toBeGreaterThan(-4)
  await expectInTime()

  await page.getByRole('button', { name: 'Pause' }).click()
  await page.waitForTimeout(200)
  const resting = await drawnBeat(page)
  await page.waitForTimeout(300)
  expect(await drawnBeat(page)).toBe(resting)

  await page.getByText('FWD 1 Beat').click()
  await expect.poll(() => drawnBeat(page)).toBeCloseTo(resting + 1, 1)

  await page.getByRole('button', { name: 'Resume' }).click()
  await expect.poll(() => drawnBeat(page)).toBeGreaterThan(resting + 1.5)
  await expectInTime()
})
