import { clock } from '@/platform/clock'

const ignore = (event: Event) => {
  event.preventDefault()
  event.stopPropagation()
}

/** A mouse that lets go after a drag also clicks, right after it: nobody meant to press what lies there. */
export function ignoreDragClick(): void {
  addEventListener('click', ignore, true)
  clock.after(0, () => removeEventListener('click', ignore, true))
}
