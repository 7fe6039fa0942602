import { Linking } from 'react-native'
import { addressOf } from './addressOf'

export { addressOf }

/** Opens what somebody wrote as an address; answers whether it could be opened. */
export async function openAddress(written: string): Promise<boolean> {
  const address = addressOf(written)
  if (!address) return false
  try {
    await Linking.openURL(address)
    return true
  } catch {
    return false // no app for it on this device
  }
}
