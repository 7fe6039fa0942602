import { selectionAsync } from 'expo-haptics'
import type { Haptics } from './types'

export const haptics: Haptics = {
  tick: () => void selectionAsync().catch(() => {}), // a device without it stays still
}
