import { focusHeading } from '../focus'

/** Layers of the browser page that lie above the app, lowest first. */
const layers: HTMLElement[] = []

/** Only the top layer answers to touch, keyboard and screen reader. */
function leaveTopAloneReachable() {
  const top = layers.at(-1)
  for (const element of document.body.children) {
    ;(element as HTMLElement).inert = top !== undefined && element !== top
  }
}

/** The finger whose long press opened the layer still has to lift: whatever it then hits was not meant. */
function ignoreOldPress(node: HTMLElement) {
  let isNew = false
  const ignore = (event: MouseEvent) => {
    const isFromKey = event.detail === 0
    if (isNew || isFromKey) return
    event.preventDefault() // it would also take the focus
    event.stopPropagation()
  }
  node.addEventListener('pointerdown', () => (isNew = true), { capture: true, once: true })
  node.addEventListener('mousedown', ignore, true)
  node.addEventListener('click', ignore, true)
}

/** Takes the focus into the layer; the answer gives the page and the focus back. */
export function putOnTop(node: HTMLElement, returnTo: Element | null) {
  layers.push(node)
  leaveTopAloneReachable()
  ignoreOldPress(node)
  if (!node.contains(document.activeElement)) node.focus({ preventScroll: true })

  return () => {
    const hadFocus = document.activeElement === document.body || node.contains(document.activeElement)
    layers.splice(layers.indexOf(node), 1)
    leaveTopAloneReachable()
    node.inert = true // it may still be fading out
    if (!hadFocus) return
    if (returnTo instanceof HTMLElement) returnTo.focus({ preventScroll: true })
    // Another screen has opened meanwhile.
    if (document.activeElement === document.body) focusHeading(document.querySelector('main'))
  }
}
