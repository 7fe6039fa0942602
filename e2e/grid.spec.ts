import { expect, type Page, test } from '@playwright/test'
import beats from '../beats/catalogue.json'
import { ONE_WINDOW, openGame } from './app'
import { paintedGrid } from './paintedGrid'

declare global {
  interface Window {
    drawnBeat?: number
    /** By the places where rows have rested, in the screen's pixels: where they are sharp. */
    restingRows: Record<string, string>
    heardMs(): number | null
  }
}

const { bpm, dropMs } = beats.find(({ id }) => id === 'ZLT007') ?? { bpm: 0, dropMs: 0 }

const followGrid = (page: Page) =>
  page.addInitScript(() => {
    window.onGridFrame = beat => {
      window.drawnBeat = beat
    }
  })

const drawnBeat = (page: Page) => page.evaluate(() => window.drawnBeat ?? Number.NaN)

async function stepOn(page: Page) {
  const beat = await drawnBeat(page)
  await page.getByText('FWD 1 Beat').click()
  await expect.poll(() => drawnBeat(page)).toBeCloseTo(beat + 1, 1)
}

/** In a paused game before its first bar. The ball rests between two beats. */
async function expectWholeGrid(page: Page) {
  while ((await drawnBeat(page)) < 0) await stepOn(page)
  const way = await drawnBeat(page)
  const steps: Awaited<ReturnType<typeof paintedGrid>>[] = []
  for (let beat = 0; beat <= 4; beat++) {
    steps.push(await paintedGrid(page))
    await stepOn(page)
  }
  const [first, second, third, , nextBar] = steps as [(typeof steps)[0], ...typeof steps]
  const columnWidth = (second?.ballX ?? 0) - first.ballX
  const middleOf = (column: number) => first.ballX + (column - way) * columnWidth
  expect(Math.abs(middleOf(2 + way) - (third?.ballX ?? 0))).toBeLessThan(5)
  expect(Math.abs(middleOf(3) - (first.words[0]?.x ?? 0))).toBeLessThan(5)
  const lightest = [first, second, third].map(step => {
    const lights = [0, 1, 2].map(column => step?.light[Math.round(middleOf(column))] ?? 0)
    return lights.indexOf(Math.max(...lights))
  })
  expect(lightest).toEqual([0, 1, 2])
  expect(Math.abs((nextBar?.words[0]?.width ?? 0) - (first.words[1]?.width ?? 0))).toBeLessThan(4)
}

test('the ball lands on the beat that is heard, also after a pause and a jump', async ({ page }) => {
  const msOff = async () => {
    const now = await page.evaluate(() => ({ beat: window.drawnBeat, heardMs: window.heardMs() }))
    return Math.abs(dropMs + ((now.beat ?? Number.NaN) * 60_000) / bpm - (now.heardMs ?? Number.NaN))
  }
  const expectInTime = () => expect.poll(msOff).toBeLessThan(50)

  await page.addInitScript({ path: 'bench/_heardMs.js' })
  await followGrid(page)
  await openGame(page)
  await expect.poll(() => drawnBeat(page)).toBeGreaterThan(-4)
  await expectInTime()

  await page.getByRole('button', { name: 'Pause' }).click()
  await page.waitForTimeout(200)
  const resting = await drawnBeat(page)
  await page.waitForTimeout(300)
  expect(await drawnBeat(page)).toBe(resting)

  await expectWholeGrid(page)

  const stepped = await drawnBeat(page)
  await page.getByRole('button', { name: 'Resume' }).click()
  await expect.poll(() => drawnBeat(page)).toBeGreaterThan(stepped + 0.5)
  await expectInTime()
})

test.describe('on a screen that scales by 125 %', { tag: ONE_WINDOW }, () => {
  test.use({ deviceScaleFactor: 1.25, viewport: { width: 1229, height: 600 } })

  test('rows rest on whole pixels, as large as they were painted', async ({ page }) => {
    await followGrid(page)
    await page.addInitScript(() => {
      window.restingRows = {}
      const { drawImage } = CanvasRenderingContext2D.prototype
      CanvasRenderingContext2D.prototype.drawImage = function (picture: HTMLCanvasElement, ...box: number[]) {
        const { width, height } = picture
        const isResting = (window.drawnBeat ?? -1) >= 0 && (window.drawnBeat ?? 0) % 4 < 3.4
        if (isResting && width === this.canvas.width) {
          const shown = box.map(size => Number((size * this.getTransform().a).toFixed(2)))
          const [x = 0, y = 0] = shown.map(Math.round)
          window.restingRows[String(shown)] = String([x, y, width, height])
        }
        Reflect.apply(drawImage, this, [picture, ...box])
      }
    })
    await openGame(page)
    await expect.poll(() => drawnBeat(page)).toBeGreaterThan(1)
    const rows = await page.evaluate(() => window.restingRows)
    expect(Object.keys(rows).length).toBeGreaterThan(4)
    expect(Object.keys(rows)).toEqual(Object.values(rows))
  })
})
