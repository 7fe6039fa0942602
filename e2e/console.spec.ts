import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { openConsole, openElsewhere, signIn } from './makers'

/** The card of one member, or one entry of the log. */
const right = (page: Page, who: string, name: string) =>
  page
    .getByRole('heading', { name: who })
    .locator('xpath=ancestor::*[.//*[@role="radiogroup"]][1]')
    .getByRole('radiogroup', { name })

test('an owner adds a partner, looks through their eyes, changes a right and takes that back', async ({
  page,
}) => {
  await openConsole(page)
  await page.getByLabel('Email').fill('owner@lyrivo.example')
  await page.getByLabel('Password').fill('guess')
  await page.getByRole('button', { name: 'Sign In' }).click()
  await expect(page.getByRole('alert')).toHaveText('Invalid credentials')
  await signIn(page, 'owner')
  await expectAccessible(page)

  await page.getByRole('link', { name: 'Members' }).click()
  await page.getByRole('button', { name: '+ Add Member' }).click()
  await page.getByLabel('Firebase UID').fill('nova')
  await page.getByLabel('Email (for display)').fill('nova@lyrivo.example')
  await page.getByRole('radiogroup', { name: 'Artists' }).first().getByRole('radio', { name: 'NONE' }).click()
  await page.getByRole('button', { name: 'Save Member' }).click()
  await expect(page.getByText('Members (3)')).toBeVisible()

  await page.getByRole('button', { name: /View as role/ }).click()
  await page.getByRole('radio', { name: /nova@lyrivo.example/ }).click()
  await expect(page.getByText('Viewing as nova@lyrivo.example (partner)')).toBeVisible()
  await expect(page.getByRole('tab', { name: 'Beats' })).toBeVisible()
  await expect(page.getByRole('tab', { name: /^(Members|Audit Log|Artists)$/ })).toHaveCount(0)
  await page.getByRole('button', { name: 'Exit' }).click()

  // Two rights at once, as fast as they can be pressed.
  await right(page, 'nova@lyrivo.example', 'Beats').getByRole('radio', { name: 'EDIT' }).click()
  await right(page, 'nova@lyrivo.example', 'Word Lists').getByRole('radio', { name: 'EDIT' }).click()
  const isChosen = (name: string, level: string) =>
    expect(right(page, 'nova@lyrivo.example', name).getByRole('radio', { name: level })).toBeChecked()
  await isChosen('Beats', 'EDIT')
  await isChosen('Word Lists', 'EDIT')

  await page.getByRole('tab', { name: 'Audit Log' }).click()
  await expect(page.getByText('Activity (3)')).toBeVisible()
  await expectAccessible(page)
  await page.getByRole('button', { name: 'Restore' }).first().click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Restore' }).click()
  await expect(page.getByText('Activity (4)')).toBeVisible()
  await page.getByRole('tab', { name: 'Members' }).click()
  await isChosen('Beats', 'EDIT')
  await isChosen('Word Lists', 'VIEW')
  await expectAccessible(page)
})

test('a partner meets the limits of the account, also while it is open', async ({ page, context }) => {
  await openConsole(page)
  await signIn(page, 'partner')
  await expect(page.getByRole('link', { name: 'Beats' })).toBeVisible()
  await expect(page.getByRole('link', { name: 'Audit Log' })).toBeVisible()
  await expect(page.getByRole('link', { name: /^(Members|Phrases)$/ })).toHaveCount(0)
  await page.getByRole('link', { name: 'Patterns' }).click()
  await page.getByRole('button', { name: /^AABB/ }).click()
  await expect(page.getByText('4 rhyme positions in 16 beats')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page.getByText('11 patterns')).toBeVisible()

  // An owner elsewhere takes the right away.
  const other = await openElsewhere(context)
  await openConsole(other)
  await signIn(other, 'owner')
  await other.getByRole('link', { name: 'Members' }).click()
  await right(other, 'partner@lyrivo.example', 'Patterns').getByRole('radio', { name: 'NONE' }).click()
  await expect(page.getByRole('tab', { name: 'Patterns' })).toHaveCount(0)
  await other.getByRole('button', { name: 'Remove' }).click()
  await other.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click()
  await expect(page.getByRole('heading', { name: 'No Admin Access' })).toBeVisible()
})
