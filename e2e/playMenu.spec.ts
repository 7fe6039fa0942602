import { expect, type Page, test } from '@playwright/test'
import { expectAccessible } from './accessibility'
import { openFirstDesign, openHome, openMenu, pressPlay } from './app'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name, exact: true })
const choice = (page: Page, name: string | RegExp) => page.getByRole('radio', { name, exact: true })

test('choices are kept, show in the preview and go back to the defaults', async ({ page }) => {
  await openMenu(page)
  await button(page, /Advanced/).click()
  await expectAccessible(page)
  await button(page, 'Elementary').click()
  await expect(choice(page, /Elementary/)).toBeInViewport()
  await expectAccessible(page)
  await choice(page, /Battle Ready/).click()
  await expect(button(page, 'Battle Ready')).toBeVisible()
  await button(page, 'Next scheme').click()
  await expect(page.getByText('Scheme: AABB')).toBeHidden()

  await page.getByRole('switch', { name: 'Rhyme scheme' }).click()
  await expect(page.getByText('Scheme: No Rhymes')).toBeVisible()
  await button(page, /Tap to turn words on/).click()
  await choice(page, 'First Only').click()

  await openMenu(page)
  await expect(choice(page, 'First Only')).toBeChecked()
  await expect(button(page, 'Battle Ready')).toBeVisible()
  await button(page, /Reset To/).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Reset' }).click()
  await expect(choice(page, 'All Words')).toBeChecked()
  await expect(button(page, 'Elementary')).toBeVisible()
})

test('a game opens from the menu and gives the beat back to it', async ({ page }) => {
  await openMenu(page)
  await button(page, 'Play').last().click()
  await expect(button(page, 'Leave the game')).toBeVisible()
  await page.goBack()
  await expect(button(page, 'Pause the beat')).toBeVisible()

  await button(page, 'Game mode').click()
  await choice(page, /No Beat/).click()
  await expectAccessible(page)
  const box = button(page, /hold for manual input/)
  const tempo = page.getByRole('textbox', { name: 'BPM' })
  await box.hover()
  await page.mouse.down()
  await expect(tempo).toBeVisible()
  await page.mouse.up()
  await tempo.fill('92.4')
  await page.keyboard.press('Enter')
  await expect(box).toContainText('92')
  await button(page, 'Faster').click()
  await expect(box).toContainText('93')
})

test('a double tap opens one screen, not what stands at the same place in it', async ({ page }) => {
  await openHome(page)
  const play = page.getByRole('main').getByRole('button', { name: 'Play', exact: true })
  await page.getByRole('link', { name: 'Play', exact: true }).or(play.last()).first().dblclick()
  const menu = page.getByRole('heading', { name: 'Customize Your Game' })
  await expect(menu).toBeVisible()
  await play.last().dblclick()
  await page.getByRole('button', { name: 'Leave the game' }).dblclick()
  await expect(menu).toBeVisible()
  await page.goBack()
  await expect(page.getByText('Join the freestyle revolution!')).toBeVisible()
})

test('the first design has a menu of its own, with the lists of the player', async ({ page }) => {
  await openFirstDesign(page)
  await pressPlay(page)
  await expectAccessible(page)

  await choice(page, 'My Lists').click()
  await button(page, /No custom word lists yet/).click()
  await page.goBack()
  await choice(page, 'Word Lists').click()
  await page.getByRole('switch', { name: 'Rhyme Pattern' }).click()
  await button(page, /tap to turn both on/).click()
  await button(page, /Advanced/)
    .first()
    .click()
  await choice(page, 'First only').click()
  await button(page, 'PLAY').click()
  await expect(button(page, 'Leave the game')).toBeVisible()
})
