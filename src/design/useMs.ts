import { useSyncExternalStore } from 'react'
import { ms, scale } from './scaling'
import { followWindow } from './window'

export type Ms = typeof ms

let current: { ratio: number; ms: Ms } | undefined

/** A new function whenever the window asks for other sizes, so that whatever depends on it is worked out anew. */
function getMs(): Ms {
  const ratio = scale(1)
  if (current?.ratio !== ratio) current = { ratio, ms: (size, factor) => ms(size, factor) }
  return current.ms
}

/** Fits sizes to the window, and draws the component again when they change. */
export const useMs = (): Ms => useSyncExternalStore(followWindow, getMs)
