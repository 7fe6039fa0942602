/*
 * Keeps one stored flag, off by default, and lets code run or listen depending on it. The record
 * is loaded once, and every initialize call awaits that same load.
 */
import { DeviceRecord } from '../storage/DeviceRecord'
import { flag } from '../storage/shapes'

const isOn = new DeviceRecord({ key: 'dev_mode', initial: false, shape: flag })
let starting: Promise<unknown> | null = null

/** Unlocks what only developers need. */
export const DevMode = {
  async initialize(): Promise<boolean> {
    starting ??= isOn.load()
    await starting
    return isOn.getState()
  },
  isEnabled: isOn.getState,
  enable: () => isOn.update(() => true),
  disable: () => isOn.update(() => false),
  toggle: () => isOn.update(before => !before),
  subscribe(listener: (isOn: boolean) => void) {
    // Null equals neither value, so the first one is passed on.
    let told: boolean | null = null
    return isOn.subscribe(value => {
      if (value !== told) listener(value)
      told = value
    })
  },
  guard(action: () => void) {
    if (isOn.getState()) action()
  },
}
