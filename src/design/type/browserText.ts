import type { ReactNode } from 'react'

// Only browsers translate pages.

export const wholeTexts = (children: ReactNode): ReactNode => children
export const untranslated = {}
