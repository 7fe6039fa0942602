import { expect, type Page, test } from '@playwright/test'
import { openHome, openLibrary } from './app'

const PRESSES = 25

/** Runs in the page. */
function follow() {
  const CONTROLS = ':is([role=button], [role=link], [role=radio], [role=switch], [role=tab])'
  /** Also what only the hand can press, such as the ground behind a popup. */
  const ANSWERING = ':is([tabindex="0"], [aria-hidden][tabindex])'
  const tried = new Map<string, number>()
  const heard: { control: Element; at: number }[] = []
  const nameOf = (control: Element) => control.ariaLabel ?? control.textContent
  const timesOf = (control: Element) => tried.get(nameOf(control)) ?? 0
  const middleOf = (control: Element) => {
    const { x, y, width, height } = control.getBoundingClientRect()
    return { x: x + width / 2, y: y + height / 2 }
  }

  document.addEventListener(
    'click',
    event => {
      const control = (event.target as Element).closest(ANSWERING)
      setTimeout(() => control && !event.defaultPrevented && heard.push({ control, at: event.timeStamp }))
    },
    true,
  )
  return {
    /** The middle of a control in sight: of the least pressed ones the last, since popups come last. */
    next() {
      heard.length = 0
      const inSight = [...document.querySelectorAll(CONTROLS)].reverse().filter(control => {
        const { x, y } = middleOf(control)
        return (
          control.ariaDisabled !== 'true' && document.elementFromPoint(x, y)?.closest(CONTROLS) === control
        )
      })
      const [next] = inSight.sort((a, b) => timesOf(a) - timesOf(b))
      if (!next) return null
      tried.set(nameOf(next), timesOf(next) + 1)
      return middleOf(next)
    },
    /** Nothing is said of two presses that a busy machine has sent too far apart. */
    strayed() {
      const [first, second] = heard
      if (!first || !second || second.control === first.control || second.at - first.at > 250) return []
      return [`${nameOf(first.control)} → ${nameOf(second.control)}`]
    },
  }
}
declare const presses: ReturnType<typeof follow>

async function pressTwice(page: Page, { x, y }: { x: number; y: number }, isTouch: boolean) {
  if (!isTouch) return page.mouse.dblclick(x, y, { delay: 50 })
  await page.touchscreen.tap(x, y)
  await page.waitForTimeout(80)
  await page.touchscreen.tap(x, y)
}

test('no second half of a double press reaches another control', async ({ page, hasTouch }) => {
  await openHome(page)
  await openLibrary(page)
  await page.evaluate(`window.presses = (${follow})()`)
  const strayed: string[] = []
  for (let count = 0; count < PRESSES; count++) {
    const control = await page.evaluate(() => presses.next())
    if (control) await pressTwice(page, control, hasTouch)
    await page.waitForTimeout(450) // the next press is one of its own
    strayed.push(...(await page.evaluate(() => presses.strayed())))
  }
  expect(strayed).toEqual([])
})
