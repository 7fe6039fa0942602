/*
 * Lets the analytics manager talk to Firebase on a phone through the AnalyticsSender calls, with
 * event parameters made plain on the way.
 */
import {
  getAnalytics,
  logEvent,
  setAnalyticsCollectionEnabled,
  setUserProperty,
} from '@react-native-firebase/analytics'
import type { AnalyticsSender, EventParameters } from './types'

/** Android's part of the service drops what is neither a text nor a number. */
const plain = (parameters: EventParameters) =>
  Object.fromEntries(
    Object.entries(parameters)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => [name, typeof value === 'boolean' ? String(value) : value]),
  )

export const phoneService: AnalyticsSender = {
  // The promise is handed back because the manager waits for it before it lets queued events
  // through.
  setCollectionEnabled: isEnabled => setAnalyticsCollectionEnabled(getAnalytics(), isEnabled),
  logEvent: (name, parameters) => logEvent(getAnalytics(), name, plain(parameters)),
  setUserProperty: (name, value) => void setUserProperty(getAnalytics(), name, value),
}
