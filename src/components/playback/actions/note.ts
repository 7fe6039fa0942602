import { EventBus } from '@/core'

/** Tells the diagnostics what the player did. */
export const note = (action: string, payload?: unknown) => EventBus.emit(`UI_ACTION_${action}`, payload)
