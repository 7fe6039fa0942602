import { SETTINGS } from '@/platform/build'
import type { Cloud } from './types'

let cloud: Promise<Cloud> | null = null

const hasFirebase = Boolean(SETTINGS.firebase.apiKey && SETTINGS.firebase.projectId)

/** Cloud Firestore where the build names a project, else the content that the app brings along. */
export function getCloud(): Promise<Cloud> {
  cloud ??= (
    hasFirebase
      ? import('./firebase').then(({ connectFirebase }) => connectFirebase(SETTINGS.firebase))
      : import('./embedded').then(({ embeddedCloud }) => embeddedCloud)
  ).catch(error => {
    cloud = null // fetched again at the next need
    throw error
  })
  return cloud
}
