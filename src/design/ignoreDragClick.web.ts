import { clock } from '@/platform/clock'
import { swallow } from './swallow'

/** A mouse that lets go after a drag also clicks, right after it: nobody meant to press what lies there. */
export function ignoreDragClick(): void {
  addEventListener('click', swallow, true)
  clock.after(0, () => removeEventListener('click', swallow, true))
}
