import { dialogs } from '@/platform/dialogs'

/** Says that the device did not keep something of the player's, such as "favorites". */
export const tellNotSaved = (what: string) =>
  void dialogs.ask({
    title: `Your ${what} could not be saved`,
    message: 'Free some space on the device, then try again.',
  })
