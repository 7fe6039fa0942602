import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { fillSignIn, openConsole, openElsewhere, signIn } from './makers'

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
  const question = page.getByRole('alertdialog')
  await page.getByRole('button', { name: 'Restore' }).first().click()
  await expect(question).not.toContainText('deleted')
  await question.getByRole('button', { name: 'Restore' }).click()
  await expect(page.getByText('Activity (4)')).toBeVisible()
  await page.getByRole('tab', { name: 'Members' }).click()
  await isChosen('Beats', 'EDIT')
  await isChosen('Word Lists', 'VIEW')
  await expectAccessible(page)

  await page.getByRole('tab', { name: 'Audit Log' }).click()
  await page.getByRole('button', { name: 'Restore' }).last().click()
  await expect(question).toContainText('It did not exist before, so it will be deleted.')
  await question.getByRole('button', { name: 'Restore' }).click()
  await page.getByRole('tab', { name: 'Members' }).click()
  await expect(page.getByText('Members (2)')).toBeVisible()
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
  await page.getByRole('tab', { name: 'Word Lists' }).click()
  await page.getByRole('row').filter({ hasText: 'Elementary' }).click()
  const changes = page
    .getByRole('textbox', { name: /^Keyword/ })
    .or(page.getByRole('button', { name: /^(Add a word|Open chip menu|Save)/ }))
  await expect(changes.first()).toBeVisible()

  // An owner elsewhere takes the rights away.
  const other = await openElsewhere(context)
  await openConsole(other)
  await signIn(other, 'owner')
  await other.getByRole('link', { name: 'Members' }).click()
  await right(other, 'partner@lyrivo.example', 'Word Lists').getByRole('radio', { name: 'VIEW' }).click()
  await expect(changes).toHaveCount(0)
  await expect(page.getByLabel('Name', { exact: true })).not.toBeEditable()
  await expectAccessible(page)
  await right(other, 'partner@lyrivo.example', 'Patterns').getByRole('radio', { name: 'NONE' }).click()
  await expect(page.getByRole('tab', { name: 'Patterns' })).toHaveCount(0)
  await other.getByRole('button', { name: 'Remove' }).click()
  await other.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click()
  const refusal = page.getByRole('heading', { name: 'No Admin Access' })
  await expect(refusal).toBeVisible()
  const signOut = () => page.getByRole('button', { name: 'Sign Out' }).click()
  await signOut()
  const wayBack = page.getByText('Sign in with the same account to go on where you were')
  await expect(wayBack).toBeVisible()

  // Who never had access has nothing to go on with.
  await page.goBack()
  await page.getByRole('link', { name: 'Data Management', exact: true }).last().click()
  await fillSignIn(page, 'partner')
  await expect(refusal).toBeVisible()
  await signOut()
  await expect(page.getByRole('heading', { name: 'Admin Access Required' })).toBeVisible()
  await expect(wayBack).toHaveCount(0)
})
