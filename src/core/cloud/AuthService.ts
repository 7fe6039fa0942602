import { clock, withTimeLimit } from '@/platform/clock'
import { Logger } from '../log/Logger'
import { getCloud } from './getCloud'
import type { CloudUser } from './types'

const TAG = '[AuthService]'
const LIMIT_MS = 10_000
/** After a failure the next attempt waits this long, so that offline screens are not held up again and again. */
const PAUSE_AFTER_FAILURE_MS = 30_000

let user: CloudUser | null = null
let attempt: Promise<CloudUser> | null = null

async function signIn(): Promise<CloudUser> {
  const cloud = await getCloud()
  user = await cloud.restoreUser()
  if (user) {
    Logger.info(TAG, `Authenticated: uid=${user.uid}`)
    return user
  }
  Logger.info(TAG, 'No existing session, signing in anonymously...')
  user = await cloud.signInAnonymously()
  Logger.info(TAG, `Signed in anonymously: uid=${user.uid}`)
  return user
}

/** Signs the device in, anonymously unless there is a session. */
export const AuthService = {
  async ensureAuthenticated(): Promise<CloudUser> {
    if (user) return user
    attempt ??= withTimeLimit(signIn(), LIMIT_MS, 'Auth initialization timed out').catch(error => {
      Logger.error(TAG, 'Anonymous sign-in failed', error)
      clock.after(PAUSE_AFTER_FAILURE_MS, () => {
        attempt = null
      })
      throw error
    })
    return attempt
  },
  /** Deletes an anonymous account. Any other belongs to a person and is only signed out. */
  async deleteAccount(): Promise<void> {
    if (!user) throw new Error('No authenticated user to delete')
    const cloud = await getCloud()
    await (user.isAnonymous ? cloud.deleteUser() : cloud.signOut())
    Logger.info(TAG, user.isAnonymous ? 'Anonymous account deleted' : 'Signed out')
    user = null
    attempt = null
  },
  getCurrentUser: () => user,
  isAuthenticated: () => user !== null,
}
