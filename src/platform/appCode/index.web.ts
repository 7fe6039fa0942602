import { clock } from '../clock'
import type { AppCode } from './types'

const page = globalThis as {
  /** The page brings it along, since it must be there before any code of the app. */
  loadAgain?: () => Promise<void>
  /** The bundler's own, behind every `import()`. It gives all who ask for a file the same promise. */
  __loadBundleAsync?: (address: string) => Promise<void>
}

/** On a slow line the largest files need longer, so the first request goes on. */
const SILENCE_MS = 15_000

export const appCode: AppCode = {
  isOnDevice: false,
  askForSilentFiles() {
    const load = page.__loadBundleAsync
    if (__DEV__ || !load) return
    page.__loadBundleAsync = async address => {
      const file = load(address)
      const hasCome = await Promise.race([file.then(() => true), clock.sleep(SILENCE_MS)])
      if (hasCome) return
      // The browser joins requests of the same address.
      const again = load(`${address}?again`)
      await Promise.race([file.catch(() => again), again])
    }
  },
  async loadAgain() {
    await page.loadAgain?.()
    await new Promise(() => {})
  },
}
