import { clock } from '@/platform/clock'
import { focusHeir, follow, Trail } from './trails'

/** After a press, until what is stored or fades out first has gone, too. */
const WATCH_MS = 2000

/** When a press takes its own button away, keyboard and screen reader go on at what has come in its place. */
export function keepFocus(): void {
  let end = () => {}
  let watchedUntil = -Infinity

  const watch = () => {
    end()
    const button = document.activeElement
    if (!(button instanceof HTMLElement) || button === document.body) return
    const trail = new Trail(button)
    const unfollow = follow([trail], () => {
      if (document.activeElement === document.body) focusHeir([trail])
      if (clock.monotonicMs() > watchedUntil) end()
    })
    const stopTimer = clock.after(watchedUntil - clock.monotonicMs(), () => {
      // One that stays may go much later, such as with the last download. A mouse needs no other then.
      if (trail.isBroken || !button.matches(':focus-visible')) end()
    })
    end = () => {
      end = () => {}
      unfollow()
      stopTimer()
    }
  }
  const begin = () => {
    watchedUntil = clock.monotonicMs() + WATCH_MS
    watch()
  }
  addEventListener('click', begin, true)
  addEventListener('keydown', ({ key }) => (key === 'Escape' || key === 'Enter') && begin(), true)
  // On its way to something else it is not lost, even if what it leaves goes at that moment.
  addEventListener('focusout', ({ relatedTarget }) => relatedTarget && end(), true)
  // A popup has given the focus back, and the press in it still takes the button away.
  addEventListener('focusin', () => (clock.monotonicMs() < watchedUntil ? watch() : end()))
}
