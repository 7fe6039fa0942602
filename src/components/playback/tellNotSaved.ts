import { dialogs } from '@/platform/dialogs'

/** Says that the device did not keep something of the player's, such as "favorites". */
export function tellNotSaved(what: string): void {
  void dialogs.tell(`Your ${what} could not be saved`, 'Free some space on the device, then try again.')
}
