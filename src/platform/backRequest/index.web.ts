import type { BackRequest } from './types'

const handlers: (() => boolean)[] = []

const ask = () => [...handlers].reverse().some(handler => handler())

/** The browser's own "back" takes this entry, so that the page stays. */
const placeGuard = () => history.pushState({ guard: true }, '')

function onPopState() {
  if (ask()) placeGuard()
  else history.back()
}

function onKeyDown(event: KeyboardEvent) {
  if (event.key === 'Escape' && !event.defaultPrevented && ask()) event.preventDefault()
}

function listen() {
  if (!history.state?.guard) placeGuard()
  window.addEventListener('popstate', onPopState)
  window.addEventListener('keydown', onKeyDown)
}

export const backRequest: BackRequest = {
  subscribe(handler) {
    if (handlers.length === 0) listen()
    handlers.push(handler)
    return () => {
      handlers.splice(handlers.indexOf(handler), 1)
      if (handlers.length > 0) return
      window.removeEventListener('popstate', onPopState)
      window.removeEventListener('keydown', onKeyDown)
    }
  },
}
