import { expect, type Page, test } from '@playwright/test'
import { openGame, openMenu } from './app'

const player = (page: Page, name: string) =>
  page.getByRole('region', { name: 'Player' }).getByRole('button', { name, exact: true })

const noSound = (page: Page) => page.getByRole('alertdialog', { name: 'Your device gives no sound' })

interface Device {
  contexts: AudioContext[]
  /** How long the output takes to start, or null when it never does. */
  startsAfterMs: number | null
}

/** A device whose sound output can be slow, lost or taken away. */
async function holdDevice(page: Page) {
  await page.addInitScript(() => {
    const device: Device = { contexts: [], startsAfterMs: 0 }
    Object.assign(window, { device })
    const resume = AudioContext.prototype.resume
    AudioContext.prototype.resume = async function () {
      if (device.startsAfterMs === null) return new Promise(() => {})
      await new Promise(resolve => setTimeout(resolve, device.startsAfterMs ?? 0))
      return resume.call(this)
    }
    window.AudioContext = class extends AudioContext {
      constructor(options?: AudioContextOptions) {
        super(options)
        device.contexts.push(this)
      }
    }
  })
  const set = (startsAfterMs: number | null) =>
    page.evaluate(
      ms => Object.assign((window as never as { device: Device }).device, { startsAfterMs: ms }),
      startsAfterMs,
    )
  return {
    set,
    /** Once it sounds: the player offers "Pause" before that. */
    take: () =>
      page.waitForFunction(() => {
        const context = (window as never as { device: Device }).device.contexts.at(-1)
        const sounds = context?.state === 'running'
        if (sounds) void context.suspend()
        return sounds
      }),
  }
}

test('a game rests when the system takes its sound, and goes on when Play is pressed', async ({ page }) => {
  const device = await holdDevice(page)
  await openGame(page)
  await expect(player(page, 'Pause')).toBeVisible()
  await device.take()
  await expect(player(page, 'Play')).toBeVisible()
  await device.set(null)
  await player(page, 'Play').click()
  await expect(noSound(page)).toBeVisible()
  await noSound(page).getByRole('button', { name: 'OK' }).click()
  await device.set(1500)
  await player(page, 'Play').click()
  await expect(player(page, 'Pause')).toBeVisible()
})

test('a game whose sound cannot start says so and goes back', async ({ page }) => {
  const device = await holdDevice(page)
  await openMenu(page)
  await device.set(null)
  await page.getByRole('main').getByRole('button', { name: 'Play', exact: true }).last().click()
  await expect(noSound(page)).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Customize Your Game' })).toBeVisible()
})
