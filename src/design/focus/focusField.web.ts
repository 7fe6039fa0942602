import { clock } from '@/platform/clock'
import { HEARD_MS } from './heardMs'

/** The field gets the focus a moment after its page, so that screen readers tell of it. A key or a press ends the wait. */
export function focusField(view: { focus(): void }): () => void {
  const field = view as HTMLInputElement
  if (globalThis.matchMedia?.('(pointer: coarse)').matches) {
    field.focus() // phones open their keyboard only in answer to a touch
    return () => {}
  }
  const listening = new AbortController()
  const stop = () => {
    listening.abort()
    stopTimer()
  }
  const focus = () => {
    stop()
    field.focus()
  }
  const stopTimer = clock.after(HEARD_MS, focus)
  const always = { capture: true, signal: listening.signal }
  addEventListener('pointerdown', focus, always)
  addEventListener('keydown', () => typeInto(field, focus), always)
  return stop
}

/** A first letter takes the place of a text that is selected whole only a moment after it has got the focus. */
function typeInto(field: HTMLInputElement, focus: () => void) {
  focus()
  field.select()
  clock.after(0, () => {
    if (document.activeElement === field) field.setSelectionRange(field.value.length, field.value.length)
  })
}
