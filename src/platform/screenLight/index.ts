import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import type { ScreenLight } from './types'

const TAG = 'rapping'
const ignore = () => {} // the app has no window just now

let wishes = 0
let settled = Promise.resolve()

function follow() {
  settled = settled.then(async () => {
    // The package does nothing for a second window while it still remembers the first.
    await deactivateKeepAwake(TAG).catch(ignore)
    if (wishes > 0) await activateKeepAwakeAsync(TAG).catch(ignore)
  })
}

export const screenLight: ScreenLight = {
  keepOn() {
    wishes++
    follow()
    return () => {
      wishes--
      follow()
    }
  },
}
