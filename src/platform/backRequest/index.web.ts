import type { BackRequest } from './types'

const handlers: (() => boolean)[] = []

const ask = () => [...handlers].reverse().some(handler => handler())

/** The browser's own "back" takes this entry, so that the page stays. */
function placeGuard() {
  if (!history.state?.guard) history.pushState({ guard: true }, '')
}

function onPopState() {
  if (ask()) placeGuard()
  else history.back()
}

function onKeyDown(event: KeyboardEvent) {
  placeGuard()
  if (event.key !== 'Escape' || event.repeat || event.isComposing) return
  // Text fields let no key pass to the window, so this hears it on its way in, and answers when they had it.
  setTimeout(() => {
    if (!event.defaultPrevented) ask()
  })
}

function listen() {
  placeGuard()
  // Nobody wanted the last "back", and the page is still here: there may have been no page before it.
  window.addEventListener('pointerdown', placeGuard, true)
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
      window.removeEventListener('pointerdown', placeGuard, true)
      window.removeEventListener('popstate', onPopState)
      window.removeEventListener('keydown', onKeyDown, true)
    }
  },
  send: ask,
}
