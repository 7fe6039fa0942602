import type { ReactNode } from 'react'

/** Browsers need no root for gestures, and the first screen loads without their code. */
export function GestureRoot({ children }: { children: ReactNode }) {
  return children
}
