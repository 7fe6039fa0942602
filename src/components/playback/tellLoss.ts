/*
 * Waits until the loss is known, the tutorial is over and no game would be covered, then shows one
 * message.
 */
import { isNewcomer } from '@/components/start'
import { DeviceRecord, EventBus, shapes } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { safekeeping } from '@/platform/safekeeping'
import { SoundHolder } from '@/playback'

const NEWS = {
  everything: 'This browser keeps nothing, so all you do here is gone when you close the page.',
  beats: 'This browser keeps no beats at the moment, so they will be downloaded again on your next visit.',
}

const isTold = new DeviceRecord({ key: 'lossTold', initial: false, shape: shapes.flag })

const untilTutorialIsOver = () =>
  new Promise<void>(resolve => {
    // The event is awaited only by a newcomer; for others the tutorial is over already, and
    // waiting might never end.
    if (isNewcomer()) EventBus.once('ONBOARDING_COMPLETED', () => resolve())
    else resolve()
  })

/** Says what the device does not keep: once, where it can remember that. */
export async function tellLoss(): Promise<void> {
  const loss = await safekeeping.loss
  await untilTutorialIsOver()
  await isTold.load()
  if (isTold.getState()) return
  await SoundHolder.untilPlayer() // it would cover a running game
  // Not awaited, so a device that cannot store the flag still shows the message.
  void isTold.update(() => true)
  void dialogs.tell(NEWS[loss])
}
