import { expect, type Page, test } from '@playwright/test'
import { browseAllBeats, goToMenu, openHome, openLibrary, openSettings } from './app'

interface Ear {
  element: HTMLAudioElement
  /** Decoded sound that plays at this moment. */
  sources: Set<AudioBufferSourceNode>
  keys: Partial<Record<MediaSessionAction, MediaSessionActionHandler | null>>
}

/** Hears both ways in which the app sounds, and has the media keys of a keyboard. */
async function wearHeadphones(page: Page) {
  await page.addInitScript(() => {
    const ear = { sources: new Set(), keys: {} } as Ear
    Object.assign(window, { ear })
    window.Audio = class extends Audio {
      constructor() {
        super()
        ear.element = this
      }
    }
    const { start, stop } = AudioBufferSourceNode.prototype
    AudioBufferSourceNode.prototype.start = function (...args) {
      ear.sources.add(this)
      start.apply(this, args)
    }
    AudioBufferSourceNode.prototype.stop = function (...args) {
      ear.sources.delete(this)
      stop.apply(this, args)
    }
    const answer = navigator.mediaSession.setActionHandler
    navigator.mediaSession.setActionHandler = function (action, handler) {
      ear.keys[action] = handler
      answer.call(this, action, handler)
    }
  })
  return {
    /** 'stream', 'decoded', both or nothing. */
    sounds: () =>
      page.evaluate(() => {
        const { element, sources } = (window as never as { ear: Ear }).ear
        const isRunning = [...sources].some(({ context }) => context.state === 'running')
        return [!element.paused && 'stream', isRunning && 'decoded'].filter(Boolean).join(' and ')
      }),
    seconds: () => page.evaluate(() => Math.round((window as never as { ear: Ear }).ear.element.currentTime)),
    jumpTo: (seconds: number) =>
      page.evaluate(to => {
        const { element } = (window as never as { ear: Ear }).ear
        element.currentTime = to
      }, seconds),
    /** Left to itself, the browser obeys with what sounded last. */
    pressPlayKey: () =>
      page.evaluate(() => {
        const { element, keys } = (window as never as { ear: Ear }).ear
        const action = element.paused ? 'play' : 'pause'
        const answer = keys[action]
        if (answer) answer({ action })
        else void element[action]()
      }),
  }
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first()

test('the play key rules the clap, and the beat goes on afterwards where it was', async ({ page }) => {
  const ear = await wearHeadphones(page)
  await openHome(page)
  await expect.poll(ear.sounds).toBe('stream')
  await ear.jumpTo(100)
  await openSettings(page)
  await page.getByRole('link', { name: /^Correct Audio Lag/ }).click()
  await expect.poll(ear.sounds).toBe('decoded')
  await ear.pressPlayKey()
  await expect.poll(ear.sounds).toBe('')
  await ear.pressPlayKey()
  await expect.poll(ear.sounds).toBe('decoded')
  await button(page, 'All Set!').click()
  await expect.poll(ear.sounds).toBe('stream')
  expect(await ear.seconds()).toBeGreaterThanOrEqual(100)
})

test('whoever leaves a replayed tutorial by the sidebar hears what they choose', async ({
  page,
  viewport,
}) => {
  test.skip((viewport?.width ?? 0) < 1280, 'There is no sidebar')
  const ear = await wearHeadphones(page)
  await openHome(page)
  await button(page, 'Pause').click()
  await openSettings(page)
  await page.getByRole('link', { name: /^FAQ and Give Feedback/ }).click()
  await page.getByText(/^Replay Tutorial/).click()
  await button(page, 'Yes').click()
  await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
  await button(page, "Let's go").click()
  await expect.poll(ear.sounds).toBe('stream')
  await page.getByRole('link', { name: 'Beat Library' }).click()
  await expect.poll(ear.sounds).toBe('')
  await browseAllBeats(page)
  await page.getByRole('listitem').filter({ hasText: 'Duck Tax' }).getByRole('button').first().click()
  await expect(page.getByRole('region', { name: 'Player' })).toContainText('Duck Tax')
  await expect.poll(ear.sounds).toBe('stream')
})

test('after tap play the beat rests where it was', async ({ page }) => {
  const ear = await wearHeadphones(page)
  await openHome(page)
  await openLibrary(page)
  const bar = page.getByRole('slider', { name: 'Position in the beat' })
  for (let jumps = 0; jumps < 8; jumps++) await bar.press('ArrowRight')
  await button(page, 'Pause').click()
  const place = await ear.seconds()
  await page.goBack()
  if (await page.getByRole('heading', { name: 'Pick Your Vibe' }).isVisible()) await page.goBack()
  await goToMenu(page)
  await page.getByRole('main').getByRole('button', { name: 'Game mode' }).click()
  await page.getByRole('radio', { name: /No Beat/ }).click()
  await page.getByRole('main').getByRole('button', { name: 'Play', exact: true }).last().click()
  await button(page, 'Leave the game').click()
  await expect(page.getByRole('heading', { name: 'Customize Your Game' })).toBeVisible()
  await page.goBack()
  await expect(page.getByText('Join the freestyle revolution!')).toBeVisible()
  await button(page, 'Play').click() // of the player, which comes first
  await expect.poll(ear.sounds).toBe('stream')
  expect(Math.abs((await ear.seconds()) - place)).toBeLessThan(4)
})
