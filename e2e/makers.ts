import { expect, type Page } from '@playwright/test'
import { openForDevelopers } from './app'

/** The makers' console, up to its sign-in. */
export async function openConsole(page: Page) {
  await openForDevelopers(page, 'Data Management')
  await expect(page.getByRole('heading', { name: 'Admin Access Required' })).toBeVisible()
}

export async function signIn(page: Page, who: 'owner' | 'partner') {
  await page.getByLabel('Email').fill(`${who}@lyrivo.example`)
  await page.getByLabel('Password').fill(who)
  await page.keyboard.press('Enter')
  await expect(page.getByText('Pick a system to manage.')).toBeVisible()
}
