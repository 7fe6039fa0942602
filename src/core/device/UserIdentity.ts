/*
 * Finds the stored anonymous id or mints one and stores it.
 */
import { Logger } from '../log/Logger'
import { DeviceRecord } from '../storage/DeviceRecord'
import { text } from '../storage/shapes'

const id = new DeviceRecord<string | null>({
  key: 'identity.anonymousId',
  initial: null,
  // An empty text counts as no id, so a new one is minted.
  shape: (stored, onDamage) => text(stored, onDamage) || undefined,
})

const randomPart = () => Math.random().toString(36).slice(2, 10)

let finding: Promise<string> | null = null

async function findOrMint(): Promise<string> {
  await id.load()
  const stored = id.getState()
  if (stored) return stored
  const minted = `anon-${Date.now().toString(36)}-${randomPart()}${randomPart()}`
  // An id that is already in the record wins over the minted one.
  await id.update(known => known ?? minted)
  Logger.info('[UserIdentity]', 'Minted anonymous ID')
  return id.getState() ?? minted
}

/** A stable id of this device that says nothing about its owner. */
export const UserIdentity = {
  getAnonymousId(): Promise<string> {
    // Calls made during a search share its promise; without it, two could mint different ids.
    finding ??= findOrMint().finally(() => {
      finding = null
    })
    return finding
  },
  getAnonymousIdSync: id.getState,
}
