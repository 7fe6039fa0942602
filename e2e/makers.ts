import { type BrowserContext, expect, type Page } from '@playwright/test'
import { openForDevelopers } from './app'

/** The makers' console, up to its sign-in. */
export async function openConsole(page: Page) {
  await openForDevelopers(page, 'Data Management')
  await expect(page.getByRole('heading', { name: 'Admin Access Required' })).toBeVisible()
}

/** A window with an account of its own, as in another browser. What the makers change reaches both. */
export async function openElsewhere(context: BrowserContext): Promise<Page> {
  const page = await context.newPage()
  await page.addInitScript(() => {
    const ownKey = (key: string) => (key.endsWith('cloud.user') ? `${key}.elsewhere` : key)
    const { getItem, setItem, removeItem } = Storage.prototype
    Object.assign(Storage.prototype, {
      getItem(this: Storage, key: string) {
        return getItem.call(this, ownKey(key))
      },
      setItem(this: Storage, key: string, value: string) {
        setItem.call(this, ownKey(key), value)
      },
      removeItem(this: Storage, key: string) {
        removeItem.call(this, ownKey(key))
      },
    })
  })
  return page
}

type Maker = 'owner' | 'partner'

export async function fillSignIn(page: Page, who: Maker) {
  await page.getByLabel('Email').fill(`${who}@lyrivo.example`)
  await page.getByLabel('Password').fill(who)
  await page.keyboard.press('Enter')
}

export async function signIn(page: Page, who: Maker) {
  await fillSignIn(page, who)
  await expect(page.getByText('Pick a system to manage.')).toBeVisible()
}
