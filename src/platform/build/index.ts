// What is fixed when the app is built. Each setting is written out, because the bundler fills them in by name.
import app from '../../../app.json'

export const APP_VERSION = app.expo.version

export const SETTINGS = {
  /** Where beats are downloaded from. Empty on a phone that was not told of any host. */
  beatsUrl: process.env.EXPO_PUBLIC_BEATS_URL || (globalThis.location?.origin ?? ''),
  newDesignUrl: process.env.EXPO_PUBLIC_NEW_DESIGN_URL ?? '',
  operatingPlanUrl: process.env.EXPO_PUBLIC_OPERATING_PLAN_URL ?? '',
  r2WorkerUrl: process.env.EXPO_PUBLIC_R2_WORKER_URL ?? '',
  /** The chat assistant that makers write word lists with. Without an address they open theirs by themselves. */
  assistant: {
    name: process.env.EXPO_PUBLIC_ASSISTANT_NAME || 'your AI assistant',
    url: process.env.EXPO_PUBLIC_ASSISTANT_URL ?? '',
  },
  /** Where help and information lead. What is not set has no entry in the app. */
  links: {
    feedback: process.env.EXPO_PUBLIC_FEEDBACK_URL ?? '',
    privacy: process.env.EXPO_PUBLIC_PRIVACY_URL ?? '',
    terms: process.env.EXPO_PUBLIC_TERMS_URL ?? '',
    community: process.env.EXPO_PUBLIC_COMMUNITY_URL ?? '',
    contact: process.env.EXPO_PUBLIC_CONTACT_EMAIL ?? '',
  },
  /** Where the makers' console leads for beats. What is not set has no button. */
  makersLinks: {
    beatForm: process.env.EXPO_PUBLIC_BEAT_FORM_URL ?? '',
    beatSubmissions: process.env.EXPO_PUBLIC_BEAT_SUBMISSIONS_URL ?? '',
    beatStore: process.env.EXPO_PUBLIC_R2_DASHBOARD_URL ?? '',
  },
  firebase: {
    apiKey: process.env.EXPO_PUBLIC_FIREBASE_API_KEY ?? '',
    authDomain: process.env.EXPO_PUBLIC_FIREBASE_AUTH_DOMAIN ?? '',
    projectId: process.env.EXPO_PUBLIC_FIREBASE_PROJECT_ID ?? '',
    storageBucket: process.env.EXPO_PUBLIC_FIREBASE_STORAGE_BUCKET ?? '',
    messagingSenderId: process.env.EXPO_PUBLIC_FIREBASE_MESSAGING_SENDER_ID ?? '',
    appId: process.env.EXPO_PUBLIC_FIREBASE_APP_ID ?? '',
    measurementId: process.env.EXPO_PUBLIC_FIREBASE_MEASUREMENT_ID ?? '',
  },
}

/** Whether players can have any beat but the built-in one. */
export const HAS_MORE_BEATS = Boolean(SETTINGS.beatsUrl || SETTINGS.firebase.projectId)
