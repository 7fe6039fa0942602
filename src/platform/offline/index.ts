import type { Offline } from './types'

/** An installed app is on the device already. */
export const offline: Offline = { async keepAppOnDevice() {} }
