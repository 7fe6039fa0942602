import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'
import { StorageService } from '../storage/StorageService'

const KEY = 'identity.anonymousId'

let id: string | null = null
let pending: Promise<string> | null = null

const randomPart = () => Math.random().toString(36).slice(2, 10)

async function findOrMint(): Promise<string> {
  const stored = await StorageService.get<unknown>(KEY)
  if (typeof stored === 'string' && stored) return stored
  const minted = `anon-${Date.now().toString(36)}-${randomPart()}${randomPart()}`
  await StorageService.set(KEY, minted)
  Logger.info('[UserIdentity]', 'Minted anonymous ID')
  return minted
}

EventBus.on('STORAGE_CLEARED', () => {
  id = null
  pending = null
})

/** A stable id of this device that says nothing about its owner. */
export const UserIdentity = {
  async getAnonymousId(): Promise<string> {
    pending ??= findOrMint()
    id = await pending
    return id
  },
  getAnonymousIdSync: () => id,
}
