import type { AppCode } from './types'

export const appCode: AppCode = { isOnDevice: true, loadAgain: async () => {} }
