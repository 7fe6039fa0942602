import { expect, type Page, test } from '@playwright/test'
import { goToMenu, ONE_WINDOW, openSettings } from './app'

/** As Firefox sends it: like a mouse's, but no pointer has come down. */
async function press(page: Page, name: string) {
  const button = page.getByRole('button', { name, exact: true })
  await button.hover() // once it can be pressed
  await button.evaluate(node => {
    const { x, y, width, height } = node.getBoundingClientRect()
    const middle = { clientX: x + width / 2, clientY: y + height / 2 }
    const event = { ...middle, detail: 1, bubbles: true, cancelable: true }
    for (const type of ['mousedown', 'mouseup']) node.dispatchEvent(new MouseEvent(type, event))
    node.dispatchEvent(new PointerEvent('click', { ...event, pointerType: '' }))
  })
}

test("a screen reader's presses answer, and it hears what they change", { tag: ONE_WINDOW }, async ({
  page,
}) => {
  await page.goto('/')
  await press(page, 'I am 13 or older')
  await press(page, 'Tap anywhere to continue')
  await press(page, "Let's go")
  await press(page, 'Next')
  await press(page, 'Next')
  await press(page, 'Start rapping')

  await openSettings(page)
  await press(page, 'Delete My Data')
  const question = page.getByRole('dialog')
  await press(page, 'Cancel')
  await expect(question).toBeHidden()

  await page.goBack()
  await goToMenu(page)
  const news = page.locator('[aria-live]').filter({ hasText: 'The Mega List' })
  await press(page, 'Next word list')
  await expect(news).toHaveCount(1)
  await expect(news).toHaveCount(0) // or it would be read again after each popup
})
