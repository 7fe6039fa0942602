/*
 * Keeps one mode for the whole app and logs its changes; no sound is touched here. Unknown modes
 * are warned about and leave the held one as it is.
 */
import { Logger } from '@/core'

const TAG = '[AudioSessionBridge]'
export const MODE_PLAYBACK = 'playback'
export const MODE_RECORDING = 'recording'
const MODES = [MODE_PLAYBACK, MODE_RECORDING] as const

type Mode = (typeof MODES)[number]

let held: Mode | null = null
let isInitialized = false

/** Notes what the sound of the device is used for. */
export const AudioSessionBridge = {
  // Only the first call, or the first after destroy, sets playback.
  initialize(): void {
    if (!isInitialized) AudioSessionBridge.setMode(MODE_PLAYBACK)
    isInitialized = true
  },
  setMode(mode: Mode): void {
    if (!MODES.includes(mode)) {
      Logger.warn(TAG, 'Unknown mode', { mode })
      return
    }
    if (mode === held) return
    held = mode
    Logger.info(TAG, 'Mode changed', { mode })
  },
  getMode: (): Mode | null => held,
  destroy(): void {
    held = null
    isInitialized = false
  },
}
