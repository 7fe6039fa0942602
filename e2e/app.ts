import { expect, type Page } from '@playwright/test'

interface Options {
  developer?: boolean
}

/** Opens the app as somebody who has played before, up to the home menu. */
export async function openHome(page: Page, { developer = false }: Options = {}) {
  await page.addInitScript(isDeveloper => {
    const stats = '@Lyrivo:stats'
    if (localStorage.getItem(stats)) return
    localStorage.setItem(stats, JSON.stringify({ version: 1, hasCompletedOnboarding: true }))
    localStorage.setItem('@Lyrivo:dev_mode', JSON.stringify(isDeveloper))
  }, developer)
  await page.goto('/')
  await enter(page)
}

/** From the start page into the home menu. */
export async function enter(page: Page) {
  await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
  await expect(page.getByText('Join the freestyle revolution!')).toBeVisible()
}

/** The page that lists every route, for developers. */
export async function openRouteList(page: Page) {
  await openHome(page, { developer: true })
  await page
    .getByRole('button', { name: 'Settings' })
    .or(page.getByRole('link', { name: 'Settings' }))
    .click()
  await page.getByRole('link', { name: 'Debug Info' }).last().click()
  await expect(page.getByRole('heading', { name: 'DebugInfo' })).toBeVisible()
}

/** Starts the game that the menu offers. */
export async function openGame(page: Page) {
  await openHome(page)
  const play = { name: 'Play', exact: true }
  const main = page.getByRole('main')
  await main.getByRole('button', play).or(page.getByRole('link', play)).last().click()
  await expect(page.getByRole('heading', { name: 'Customize Your Game' })).toBeVisible({ timeout: 20_000 })
  await main.getByRole('button', play).last().click()
}
