import type { AppCode } from './types'

/** The page brings it along, since it must be there before any code of the app. */
const page = globalThis as { loadAgain?: () => Promise<void> }

export const appCode: AppCode = {
  isOnDevice: false,
  async loadAgain() {
    await page.loadAgain?.()
    await new Promise(() => {})
  },
}
