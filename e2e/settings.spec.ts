import { expect, test } from '@playwright/test'
import { keepPaintedWords, ONE_WINDOW, openHome, openSettings, skipToReview, startGame } from './app'

test('settings and developer mode survive a reload', { tag: ONE_WINDOW }, async ({ page }) => {
  const open = async () => {
    await openHome(page, { developer: true })
    await openSettings(page)
  }
  const haptics = page.getByRole('switch', { name: 'Haptic Feedback' })
  const volume = page.getByRole('slider', { name: 'Master Volume' })
  await open()
  await expect(haptics).toBeChecked()
  const strip = volume.locator('../..')
  const { width } = (await strip.boundingBox()) as { width: number }
  for (const share of [0.2, 0.7]) await strip.click({ position: { x: share * width, y: 24 } }) // no double tap
  await expect.poll(async () => Number(await volume.getAttribute('aria-valuenow'))).toBeCloseTo(0.7, 1)
  await volume.press('ArrowLeft')
  const loudness = (await volume.getAttribute('aria-valuenow')) ?? ''
  const stored = () => page.evaluate(() => localStorage.getItem('@Lyrivo:preferences'))
  await expect.poll(stored).toContain(`"masterVolume":${loudness}`)
  await haptics.click()
  await open()
  await expect(haptics).not.toBeChecked()
  await expect(volume).toHaveAttribute('aria-valuenow', loudness)
  await expect(page.getByRole('main')).toContainText('Dev ModeActive')
})

test('fonts that cannot be loaded leave no blank page, and are fetched later', { tag: ONE_WINDOW }, async ({
  page,
  context,
}) => {
  const hasFont = () => page.evaluate(() => [...document.fonts].some(font => font.status === 'loaded'))
  await page.route('**/*.woff2', route => route.abort())
  await openHome(page)
  expect(await hasFont()).toBe(false)
  await page.unroute('**/*.woff2')
  await context.setOffline(true)
  await context.setOffline(false)
  await expect.poll(hasFont).toBe(true)
})

test('back and Escape leave a screen, not the app', async ({ page }) => {
  await openHome(page)
  const home = page.getByText('Join the freestyle revolution!')
  const openStatistics = () => page.getByRole('button', { name: 'Day streak: 0' }).click()
  for (const leave of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
    for (const open of [() => openSettings(page), openStatistics]) {
      await open()
      await expect(home).toBeHidden()
      await leave()
      await expect(home).toBeVisible()
    }
  }
})

test('the tab is named after the page in sight', { tag: ONE_WINDOW }, async ({ page, context }) => {
  const browser = await context.newCDPSession(page)
  const entry = () => page.evaluate(() => history.state?.entry)
  await openHome(page)
  await openSettings(page)
  await page.getByRole('link', { name: /^Content Filter/ }).click()
  await expect(page).toHaveTitle('Content Filter · Lyrivo')
  const before = await entry()
  await page.getByRole('button', { name: 'Back', exact: true }).click()
  await expect.poll(entry).toBe(before) // the app has taken back what the press added
  const shown = async () => {
    const { currentIndex, entries } = await browser.send('Page.getNavigationHistory')
    return entries[currentIndex]?.title
  }
  await expect.poll(shown).toBe('Settings · Lyrivo')
})

test('a kind of word that is hidden is gone from rhymes and from games', { tag: ONE_WINDOW }, async ({
  page,
}) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click()
  const openTool = async (name: string | RegExp) => {
    await page.getByRole('button', { name: 'Tools' }).click()
    await page.getByRole('button', { name }).last().click()
  }
  const lookUp = async (word: string) => {
    await openTool('Rhyme Dictionary')
    await page.getByRole('main').getByRole('textbox').fill(word)
    await expect(page.getByRole('button', { name: /^hoop/ })).toBeVisible()
  }
  const hidden = page.getByRole('button', { name: /^poop/ })

  // Each family has one word of this kind.
  await page.addInitScript(
    families => {
      const words = families.flatMap((family, index) =>
        family.split(' ').map(word => ({ word, familyId: index + 1 })),
      )
      const list = {
        id: 'local-bath',
        name: 'Bath',
        description: '',
        words,
        wordListType: 'Custom',
        createdAt: 1,
      }
      const index = { schemaVersion: 2, lists: [list] }
      localStorage.setItem('@Lyrivo:usercontent.wordlists.index', JSON.stringify(index))
    },
    ['poop loop', 'fart cart', 'turd bird', 'urine'],
  )
  await keepPaintedWords(page)
  await openHome(page)
  await lookUp('loop')
  await expect(hidden).toBeVisible()
  await page.keyboard.press('Escape')

  await openSettings(page)
  await page.getByRole('link', { name: 'Content Filter' }).click()
  await page.getByRole('switch', { name: 'Toilet Humor' }).click()
  await page.keyboard.press('Escape')
  await page.keyboard.press('Escape')
  await lookUp('loop')
  await expect(hidden).toHaveCount(0)
  await page.keyboard.press('Escape')

  await openTool(/Word Lists$/)
  await press(/^Bath/)
  await press('Play Now')
  await press(/^Advanced/)
  await page.getByRole('radio', { name: '8 bars' }).click()
  await startGame(page)
  await skipToReview(page)
  const review = page.getByLabel('Words of the game').locator('canvas')
  await expect(review).toHaveAttribute('data-words', /loop|cart|bird/)
  await expect(review).not.toHaveAttribute('data-words', /\b(poop|fart|turd|urine)\b/)
})
