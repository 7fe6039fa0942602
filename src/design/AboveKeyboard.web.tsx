import type { ReactNode } from 'react'

/** Browsers keep the field with the focus in sight. */
export const AboveKeyboard = ({ children }: { children: ReactNode }) => children
