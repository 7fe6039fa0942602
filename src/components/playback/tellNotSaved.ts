import { dialogs } from '@/platform/dialogs'
import { safekeeping } from '@/platform/safekeeping'

/** Says that the device did not keep something of the player's, such as "favorites". */
export function tellNotSaved(what: string): void {
  if (safekeeping.isRefused) return // the player has been told at the start
  void dialogs.tell(`Your ${what} could not be saved`, 'Free some space on the device, then try again.')
}
