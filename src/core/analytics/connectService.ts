import type { AnalyticsSender } from './types'

// The setting stands here by name: without it the bundler leaves the service's code out.
export const connectService: (() => Promise<AnalyticsSender>) | null = process.env
  .EXPO_PUBLIC_ANDROID_ANALYTICS
  ? async () => (await import('./phoneService')).phoneService
  : null
