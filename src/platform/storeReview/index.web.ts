import type { StoreReview } from './types'

/** The browser's app is in no store. */
export const storeReview: StoreReview = { isAvailable: async () => false, async request() {} }
