import {
  initializeAnalytics,
  logEvent,
  setAnalyticsCollectionEnabled,
  setUserProperties,
} from 'firebase/analytics'
import { getApp, getApps, initializeApp } from 'firebase/app'
import type { AnalyticsSender } from '../../analytics/types'

let script: Promise<void> | null = null

/** The package asks for it only once, and notices no failure. It uses the one that it finds on the page. */
function loadScript(measurementId: string): Promise<void> {
  script ??= new Promise((resolve, reject) => {
    const tag = document.createElement('script')
    tag.src = `https://www.googletagmanager.com/gtag/js?l=dataLayer&id=${measurementId}`
    tag.onload = () => resolve()
    tag.onerror = () => {
      tag.remove()
      script = null
      reject(new Error('The script of Google Analytics has not arrived'))
    }
    document.head.append(tag)
  })
  return script
}

export async function sendToGoogleAnalytics(settings: Record<string, string>): Promise<AnalyticsSender> {
  await loadScript(settings.measurementId ?? '')
  const app = getApps().length ? getApp() : initializeApp(settings)
  // The app tells of its screens itself.
  const analytics = initializeAnalytics(app, { config: { send_page_view: false } })
  return {
    setCollectionEnabled: async isEnabled => setAnalyticsCollectionEnabled(analytics, isEnabled),
    logEvent: (name, parameters) => logEvent(analytics, name, parameters),
    setUserProperty: (name, value) => setUserProperties(analytics, { [name]: value }),
  }
}
