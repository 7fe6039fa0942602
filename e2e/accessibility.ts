import { expect, type Page } from '@playwright/test'
import { source } from 'axe-core'

/** Names, roles and keyboard by axe-core, and the size to the touch. The colours are the design's own. */
export async function expectAccessible(page: Page) {
  await expectNamed(page)
  // A new screen takes no touches at first, so that a double tap does not reach it.
  await expect.poll(() => smallTouchTargets(page)).toEqual([])
}

async function expectNamed(page: Page) {
  const isLoaded = await page.evaluate(() => 'axe' in window)
  if (!isLoaded) await page.evaluate(source) // as a script tag, the page would refuse it
  const violations = await page.evaluate(async () => {
    const { violations } = await (
      window as unknown as { axe: { run(options: object): Promise<{ violations: Violation[] }> } }
    ).axe.run({ rules: { 'color-contrast': { enabled: false } } })
    return violations.map(
      ({ id, nodes }) => `${id}: ${nodes.map(node => node.html.slice(0, 200)).join('\n  ')}`,
    )
  })
  expect(violations).toEqual([])
}

interface Violation {
  id: string
  nodes: { html: string }[]
}

/**
 * The controls that a finger misses: within 24 px of a control's middle, the page must answer with that control
 * or with its neighbour.
 */
function smallTouchTargets(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const CONTROLS = 'button, a, input, [role=button], [role=link], [role=switch], [role=radio], [role=tab]'
    /** Beyond their edges, something else begins. */
    const FRAMES = '[role=radiogroup], [role=navigation]'
    const REACH = 23.5
    const missed: string[] = []
    for (const control of document.querySelectorAll<HTMLElement>(CONTROLS)) {
      if (control.closest('[inert], [aria-hidden=true]') || control.ariaDisabled === 'true') continue
      if (control.textContent === 'Dev') continue // what lies around the developers' pill belongs to the app
      control.scrollIntoView({ block: 'center', inline: 'center' })
      const { left, top, width, height } = control.getBoundingClientRect()
      const frame = (control.closest(FRAMES) ?? document.body).getBoundingClientRect()
      const [x, y] = [left + width / 2, top + height / 2]
      const answers = [
        [x - REACH, y],
        [x + REACH, y],
        [x, y - REACH],
        [x, y + REACH],
      ].map(([x = 0, y = 0]) => {
        if (x < frame.left || x > frame.right || y < frame.top || y > frame.bottom) return true
        const hit = document.elementFromPoint(x, y)
        // The frame around a text field takes the touch for it.
        return (
          hit?.closest(CONTROLS) != null || (control.matches('input') && control.parentElement?.contains(hit))
        )
      })
      if (width > 0 && answers.includes(false)) {
        missed.push(
          `${control.ariaLabel ?? control.textContent} (${Math.round(width)} x ${Math.round(height)})`,
        )
      }
    }
    return missed
  })
}
