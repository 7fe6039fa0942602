import { SETTINGS } from '@/platform/build'
import type { AnalyticsSender } from './types'

// The setting stands here by name: without it the bundler leaves the service's code out.
export const connectService: (() => Promise<AnalyticsSender>) | null = process.env
  .EXPO_PUBLIC_FIREBASE_MEASUREMENT_ID
  ? async () => (await import('../cloud/firebase')).sendToGoogleAnalytics(SETTINGS.firebase)
  : null
