/*
 * Nothing is fetched on a device, so both calls do nothing.
 */
import type { AppCode } from './types'

export const appCode: AppCode = { isOnDevice: true, askForSilentFiles() {}, loadAgain: async () => {} }
