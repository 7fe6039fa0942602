// Where keyboard and screen reader go on when what they stood at has been taken out of the page.

interface Place {
  parent: Node
  before: Node | null
  after: Node | null
  /** Which of its row's controls it was. */
  index: number
}

const CONTROLS =
  ':is(a[href], button, [role=button], [tabindex="0"]):not(input, textarea, :disabled, [aria-disabled=true], [tabindex="-1"])'
const controlsOf = (area: Element) => [...area.querySelectorAll<HTMLElement>(CONTROLS)]
const nameOf = (element: HTMLElement) => element.ariaLabel ?? element.textContent
const isReachable = (element: HTMLElement) =>
  element.getClientRects().length > 0 && !element.closest('[inert], [aria-hidden=true]')

/** The same control, drawn anew: sidebar and player change with the screens. */
const namesakeOf = (control: HTMLElement) =>
  controlsOf(document.body).find(
    other => other.role === control.role && nameOf(other) === nameOf(control) && isReachable(other),
  ) ?? null

/** Follows one element through all changes of the page. */
export class Trail {
  /** Null while the element stands where it was. */
  private place: Place | null = null

  constructor(readonly element: HTMLElement) {}

  get isBroken(): boolean {
    return this.place !== null
  }

  note({ removedNodes, target, previousSibling, nextSibling }: MutationRecord): void {
    const held = this.place?.parent ?? this.element
    for (const node of removedNodes) {
      if (!node.contains(held)) continue
      const index = node instanceof Element ? Math.max(0, controlsOf(node).indexOf(this.element)) : 0
      this.place = { parent: target, before: previousSibling, after: nextSibling, index }
    }
  }

  /** The element, or else what has come in its place, or stands beside it. */
  find(): HTMLElement | null {
    if (this.element.isConnected) return this.element
    if (!this.place) return namesakeOf(this.element)
    const { parent, before, after, index } = this.place
    if (parent === document.body) return null // its whole popup has gone, and nothing has come in its place
    const next = !before
      ? parent.firstChild
      : before.parentNode === parent
        ? before.nextSibling
        : after?.parentNode === parent
          ? after
          : null
    const previous = next ? next.previousSibling : parent.lastChild
    return nearest(parent, next, previous, index)
  }
}

/** The first control that follows, else the last one before; first among the siblings, then further out. */
function nearest(parent: Node, next: Node | null, previous: Node | null, index: number): HTMLElement | null {
  const steps = [
    { from: next, go: (node: Node) => node.nextSibling },
    { from: previous, go: (node: Node) => node.previousSibling },
  ]
  for (const { from, go } of steps) {
    for (let node = from; node; node = go(node)) {
      const found = controlIn(node, index)
      if (found) return found
    }
  }
  const isEdge = !(parent instanceof Element) || parent.matches('body, main, [role=main], [aria-modal=true]')
  if (isEdge || !parent.parentNode) return null
  return nearest(parent.parentNode, parent.nextSibling, parent.previousSibling, 0)
}

function controlIn(node: Node, index: number): HTMLElement | undefined {
  if (!(node instanceof HTMLElement)) return undefined
  const all = (node.matches(CONTROLS) ? [node, ...controlsOf(node)] : controlsOf(node)).filter(isReachable)
  return all[Math.min(index, all.length - 1)]
}

/** The trails that are watched over, each with what is to be done when one of them breaks. */
const followed = new Map<readonly Trail[], () => void>()
const observer = new MutationObserver(records => {
  take(records)
  for (const [trails, onBreak] of [...followed]) if (trails.some(({ isBroken }) => isBroken)) onBreak()
})

function take(records: readonly MutationRecord[]) {
  for (const record of records) {
    if (record.type === 'attributes') keepOn(record.target)
    else for (const trails of followed.keys()) for (const trail of trails) trail.note(record)
  }
}

/** Watches over the trails until the answer is called. */
export function follow(trails: readonly Trail[], onBreak = () => {}): () => void {
  followed.set(trails, onBreak)
  observer.observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] })
  return () => {
    followed.delete(trails)
    if (followed.size === 0) observer.disconnect()
  }
}

/** The focus goes to where the first of the trails leads that leads anywhere in sight. Answers whether one did. */
export function focusHeir(trails: readonly Trail[]): boolean {
  take(observer.takeRecords())
  return trails.some(trail => {
    const found = trail.find()
    if (found) focusOn(found)
    return found !== null && found === document.activeElement
  })
}

/** Also on a button that is switched off: `aria-disabled` says what it is, and presses do nothing. */
function focusOn(element: HTMLElement) {
  if (element instanceof HTMLButtonElement) element.disabled = false
  element.focus({ preventScroll: true })
}

/** A button that its own press switches off keeps the focus. */
function keepOn(button: Node) {
  const { activeElement, body } = document
  const isFollowed = [...followed.keys()].some(trails => trails.some(({ element }) => element === button))
  if (!isFollowed || !(button instanceof HTMLButtonElement) || !button.disabled) return
  if (activeElement !== button && activeElement !== body) return
  focusOn(button)
}

/** What has opened each popup, and the popup in which that stood. */
const openers = new WeakMap<Node, readonly Trail[]>()

export const openerOf = (popup: HTMLElement | undefined) => (popup && openers.get(popup)) ?? []
export const noteOpener = (popup: HTMLElement, trails: readonly Trail[]) => void openers.set(popup, trails)

/** To an element, or else to what has opened the popup in which it stands: that may be gone by then. */
export function wayBackTo(element: Element | null): readonly Trail[] {
  if (!(element instanceof HTMLElement) || element === document.body) return []
  let outer: readonly Trail[] = []
  for (let node: Node | null = element; node; node = node.parentNode) outer = openers.get(node) ?? outer
  return [new Trail(element), ...outer]
}

export type Finder = () => HTMLElement | null | undefined

/** Finds a control again. A list may have used its row for another item by then. */
export function finderOf(control: Element | null): Finder {
  if (!(control instanceof HTMLElement)) return () => null
  const row = control.closest<HTMLElement>('[data-item]')
  const item = row?.dataset.item
  const label = control.getAttribute('aria-label')
  return () => {
    if (!row || row.dataset.item === item) return control
    const rows = [...(row.parentElement?.children ?? [])] as HTMLElement[]
    const own = rows.find(({ dataset }) => dataset.item === item)
    const controls = [...(own?.querySelectorAll<HTMLElement>('[aria-labelledby]') ?? [])]
    return controls.find(other => other.getAttribute('aria-label') === label)
  }
}
