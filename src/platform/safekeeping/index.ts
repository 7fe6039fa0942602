import type { Safekeeping } from './types'

/** Phones keep an app's data anyway. */
export const safekeeping: Safekeeping = { loss: new Promise(() => {}), ask() {} }
