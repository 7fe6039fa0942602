import type { Presence } from './types'

/** The app runs once. */
export const presence: Presence = { show: () => () => {}, isInOtherTab: async () => false }
