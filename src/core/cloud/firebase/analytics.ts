import {
  initializeAnalytics,
  logEvent,
  setAnalyticsCollectionEnabled,
  setUserProperties,
} from 'firebase/analytics'
import { getApp, getApps, initializeApp } from 'firebase/app'
import type { AnalyticsSender } from '../../analytics/types'

export function sendToGoogleAnalytics(settings: Record<string, string>): AnalyticsSender {
  const app = getApps().length ? getApp() : initializeApp(settings)
  // The app tells of its screens itself.
  const analytics = initializeAnalytics(app, { config: { send_page_view: false } })
  return {
    setCollectionEnabled: async isEnabled => setAnalyticsCollectionEnabled(analytics, isEnabled),
    logEvent: (name, parameters) => logEvent(analytics, name, parameters),
    setUserProperty: (name, value) => setUserProperties(analytics, { [name]: value }),
  }
}
