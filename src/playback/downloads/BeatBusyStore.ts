import { callSafely } from '@/core'

const busy = new Set<string>()
const listeners = new Set<() => void>()

function tell() {
  for (const listener of listeners) callSafely(listener, () => {}) // a row that fails to redraw hurts nobody else
}

/** The beats that wait for their download or are being downloaded. */
export const BeatBusyStore = {
  setBusy(...beatIds: string[]) {
    const { size } = busy
    for (const beatId of beatIds) busy.add(beatId)
    if (busy.size !== size) tell()
  },
  clearBusy(...beatIds: string[]) {
    const { size } = busy
    for (const beatId of beatIds) busy.delete(beatId)
    if (busy.size !== size) tell()
  },
  isBusy: (beatId: string): boolean => busy.has(beatId),
  subscribe(listener: () => void): () => void {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}
