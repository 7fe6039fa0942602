import { useSyncExternalStore } from 'react'

/** Between the two lines of a list's row. */
const USUAL = 14

const listeners = new Set<() => void>()
let scale = 0
let sample: HTMLElement | undefined

function measure() {
  if (!sample) return
  scale = Math.max(1, Number.parseFloat(getComputedStyle(sample).fontSize) / USUAL || 1)
  // A least size of letters leaves the lines as close as they were written.
  document.documentElement.toggleAttribute('data-enlarged', scale > 1)
}

/** Its letters are as large as the browser makes them, and it grows with them. Below the app it would make the page longer. */
function addSample() {
  sample = document.createElement('div')
  sample.textContent = 'x'
  sample.style.cssText = `position:absolute;top:0;visibility:hidden;font-size:${USUAL}px;line-height:1`
  document.body.append(sample)
  measure()
  if (!globalThis.ResizeObserver) return
  new ResizeObserver(() => {
    const before = scale
    measure()
    if (scale !== before) for (const listener of listeners) listener()
  }).observe(sample)
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function getScale() {
  if (!sample) addSample()
  return scale
}

/** How much larger than written the browser draws text, where the player has it enlarge nothing else. */
export const useTextScale = () => useSyncExternalStore(subscribe, getScale)
