import { EventBus } from '../events/EventBus'
import { StorageService } from '../storage/StorageService'

const KEY = 'dev_mode'

let isOn = false
let starting: Promise<boolean> | null = null
const listeners = new Set<(isOn: boolean) => void>()

function tell() {
  for (const listener of listeners) listener(isOn)
}

async function load() {
  isOn = (await StorageService.get(KEY)) === true
  tell()
  return isOn
}

async function change(next: boolean) {
  isOn = next
  await StorageService.set(KEY, next)
  tell()
}

EventBus.on('STORAGE_CLEARED', () => {
  isOn = false
  tell()
})

/** Unlocks what only developers need. */
export const DevMode = {
  async initialize(): Promise<boolean> {
    starting ??= load()
    await starting
    return isOn
  },
  isEnabled: () => isOn,
  enable: () => change(true),
  disable: () => change(false),
  toggle: () => change(!isOn),
  subscribe(listener: (isOn: boolean) => void): () => void {
    listeners.add(listener)
    listener(isOn)
    return () => {
      listeners.delete(listener)
    }
  },
  guard(action: () => void) {
    if (isOn) action()
  },
}
