import { painted } from '@/platform/clock'

let tellSeen = () => {}

/** The logo, or a newcomer's age question. Whatever that page does without waits until it can be seen. */
export const firstPage = {
  seen: new Promise<void>(resolve => {
    tellSeen = resolve
  }),
  drawn: () => void painted().then(tellSeen),
}
