import type { PageExit } from './types'

/** A phone lets no app ask before it is closed. */
export const pageExit: PageExit = { guard: () => () => {} }
