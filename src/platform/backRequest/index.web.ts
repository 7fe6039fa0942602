import { takesBackProposal } from './takesBackProposal'
import type { BackRequest } from './types'

export { takesBackProposal } from './takesBackProposal'

/** More than ever lie open above each other. */
const MOST_ENTRIES = 10

const handlers: (() => boolean)[] = []

/** Which of the app's own entries in the browser's history is the current one; 0 is the page's. */
let entry = 0
/** Whether the press that is under way has added one. */
let hasAdded = false

const ask = () => [...handlers].reverse().some(handler => handler())

/**
 * The browser's own "back" takes an entry, so that the page stays. Each press adds one, ahead of need: a busy page
 * hears of a "back" only after the next, and Chromium passes over all entries once one has come without a press.
 */
function addEntry() {
  if (entry < MOST_ENTRIES) history.pushState({ entry: ++entry }, '')
}

function onPress() {
  hasAdded = true
  addEntry()
}

/** A screen reader may press with a click alone. */
function onClick() {
  if (!hasAdded) addEntry()
  hasAdded = false
}

/**
 * Safari sends the second of two quick "backs" to the entry of the first. If the page still stands there, it is loaded
 * anew.
 */
const repeatsBack = () => navigator.vendor.startsWith('Apple')

function onPopState({ state }: PopStateEvent) {
  const last = entry
  entry = state?.entry ?? 0
  if (entry > last) return // "forward"
  if (!ask()) {
    // Past all of them, in two steps: where the app is the tab's first page, there is no second.
    history.go(-entry || -1)
  } else if (repeatsBack()) addEntry()
}

function onKeyDown(event: KeyboardEvent) {
  if (event.repeat) return // still the same press
  // Other keys open nothing, and Alt or Shift alone are no press to the browser.
  if (event.key === 'Enter' || event.key === ' ') onPress()
  if (event.key !== 'Escape' || takesBackProposal(event)) return
  // Text fields let no key pass to the window, so this hears it on its way in, and answers when they had it.
  setTimeout(() => {
    if (!event.defaultPrevented) ask()
  })
}

function listen() {
  entry = history.state?.entry ?? 0 // the page may have been loaded anew
  // A finger counts as a press only when it lifts.
  window.addEventListener('pointerup', onPress, true)
  window.addEventListener('click', onClick, true)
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
      window.removeEventListener('pointerup', onPress, true)
      window.removeEventListener('click', onClick, true)
      window.removeEventListener('popstate', onPopState)
      window.removeEventListener('keydown', onKeyDown, true)
    }
  },
  send: ask,
}
