import { Linking } from 'react-native'
import { clipboard } from '@/platform/clipboard'
import { dialogs } from '@/platform/dialogs'
import { addressOf } from './addressOf'

export { addressOf }

/**
 * Opens what somebody wrote as an address, and answers whether that worked. A phone may have no app for it; the
 * player is then given the address.
 */
export async function openAddress(written: string): Promise<boolean> {
  const address = addressOf(written)
  try {
    if (address) {
      await Linking.openURL(address)
      return true
    }
  } catch {}
  const answer = await dialogs.ask({
    title: 'This link cannot be opened here',
    message: written.replace(/^mailto:/, ''),
    buttons: [{ text: 'Copy', style: 'cancel' }, { text: 'OK' }],
  })
  if (answer === 'Copy') await clipboard.copy(written.replace(/^mailto:/, ''))
  return false
}
