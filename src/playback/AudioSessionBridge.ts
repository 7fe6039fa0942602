import { Logger } from '@/core'

const TAG = '[AudioSessionBridge]'
const MODES = ['playback', 'recording'] as const

type Mode = (typeof MODES)[number]

let held: Mode | null = null

/** Notes what the sound of the device is used for. */
export const AudioSessionBridge = {
  initialize: () => AudioSessionBridge.setMode('playback'),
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
  },
}
