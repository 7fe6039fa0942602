import { takesBackProposal } from './takesBackProposal'
import type { BackRequest } from './types'

export { takesBackProposal } from './takesBackProposal'

const handlers: (() => boolean)[] = []

const ask = () => [...handlers].reverse().some(handler => handler())

/**
 * The browser's own "back" takes this entry, so that the page stays. It must come with a press, or browsers pass over
 * the page's own entry on their way back.
 */
function placeGuard() {
  if (!history.state?.guard) history.pushState({ guard: true }, '')
}

function onPopState() {
  if (ask()) placeGuard()
  else history.back()
}

function onKeyDown(event: KeyboardEvent) {
  if (event.key !== 'Escape') return placeGuard()
  if (event.repeat || takesBackProposal(event)) return
  // Text fields let no key pass to the window, so this hears it on its way in, and answers when they had it.
  setTimeout(() => {
    if (!event.defaultPrevented) ask()
  })
}

function listen() {
  // A finger counts as a press only when it lifts.
  window.addEventListener('pointerup', placeGuard, true)
  window.addEventListener('popstate', onPopState)
  window.addEventListener('keydown', onKeyDown, true)
}

export const backRequest: BackRequest = {
  subscribe(handler) {
    if (handlers.length === 0) listen()
    handlers.push(handler)
    return () => {
      handlers.splice(handlers.indexOf(handler), 1)
      if (handlers.length > 0) return
      window.removeEventListener('pointerup', placeGuard, true)
      window.removeEventListener('popstate', onPopState)
      window.removeEventListener('keydown', onKeyDown, true)
    }
  },
  send: ask,
}
