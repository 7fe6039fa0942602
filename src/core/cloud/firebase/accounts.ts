import type { FirebaseApp } from 'firebase/app'
import {
  type AuthError,
  deleteUser,
  initializeAuth,
  onAuthStateChanged,
  signInAnonymously,
  signInWithEmailAndPassword,
  signOut,
  type User,
} from 'firebase/auth'
import { withTimeLimit } from '@/platform/clock'
import { keyValue } from '@/platform/keyValue'
import { type CloudAccounts, CloudRefusal, type CloudUser } from '../types'
import { understood } from './refusals'
import { sessionPersistence } from './sessionPersistence'

/** These say nothing about the account. */
const LOST = new Set(['auth/network-request-failed', 'auth/timeout', 'auth/internal-error'])

/** A stalled line would hold the client up for a minute. */
const PATIENCE_MS = 10_000
/** Under this the client keeps its session. */
const SESSION = 'firebase:authUser:'

const toUser = ({ uid, isAnonymous, email }: User): CloudUser => ({ uid, isAnonymous, email })

/** The client itself keeps it until the server has answered for it once. */
async function forgetSession() {
  const keys = await keyValue.keys()
  await keyValue.removeMany(keys.filter(key => key.startsWith(SESSION)))
}

interface FirebaseAccounts extends CloudAccounts {
  /** Rejects when the session of whoever is signed in has ended. */
  checkSession(): Promise<unknown>
}

export function connectAccounts(app: FirebaseApp): FirebaseAccounts {
  const auth = initializeAuth(app, { persistence: sessionPersistence })
  async function deleteAnonymous() {
    await auth.authStateReady()
    if (auth.currentUser?.isAnonymous) await deleteUser(auth.currentUser)
    await signOut(auth)
  }
  return {
    watchUser: listener => onAuthStateChanged(auth, user => listener(user && toUser(user))),
    signInAnonymously: async () => toUser((await signInAnonymously(auth)).user),
    async signIn(email, password) {
      const entering = signInWithEmailAndPassword(auth, email, password).catch((error: AuthError) => {
        if (LOST.has(error.code)) throw error
        const refusal = understood(error)
        throw refusal instanceof CloudRefusal ? refusal : new CloudRefusal('denied', error.message)
      })
      return toUser((await entering).user)
    },
    signOut: () => signOut(auth),
    async forgetUser() {
      try {
        await withTimeLimit(deleteAnonymous(), PATIENCE_MS, 'The server does not answer')
      } catch (error) {
        // An account that cannot be deleted now is left behind.
        signOut(auth).catch(() => {})
        await forgetSession()
        throw error
      }
    },
    async getToken() {
      if (!auth.currentUser) throw new Error('Nobody is signed in')
      return auth.currentUser.getIdToken()
    },
    checkSession: async () =>
      auth.currentUser?.getIdToken().catch(error => {
        throw understood(error)
      }),
  }
}
