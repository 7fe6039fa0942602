import * as auth from 'firebase/auth'
import { keyValue } from '@/platform/keyValue'

interface Storage {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  removeItem(key: string): Promise<void>
}

// Only the phone's build of the client has this function, and its types leave it out.
const { getReactNativePersistence } = auth as unknown as {
  getReactNativePersistence(storage: Storage): auth.Persistence
}

export const sessionPersistence = getReactNativePersistence({
  getItem: keyValue.get,
  setItem: keyValue.set,
  removeItem: key => keyValue.removeMany([key]),
})
