import { SETTINGS } from '@/platform/build'
import type { Cloud } from './types'

let cloud: Promise<Cloud> | null = null

// The settings stand here by name: the bundler then leaves the other backend out, its accounts included.
const hasProject = process.env.EXPO_PUBLIC_FIREBASE_API_KEY && process.env.EXPO_PUBLIC_FIREBASE_PROJECT_ID

const connect: () => Promise<Cloud> = hasProject
  ? async () => (await import('./firebase')).connectFirebase(SETTINGS.firebase)
  : async () => (await import('./embedded')).embeddedCloud

/** What is written reaches nobody else. */
export const staysOnDevice = !hasProject

/** Cloud Firestore where the build names a project, else the content that the app brings along. */
export function getCloud(): Promise<Cloud> {
  cloud ??= connect().catch(error => {
    cloud = null // fetched again at the next need
    throw error
  })
  return cloud
}
