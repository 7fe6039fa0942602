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
import { type CloudAccounts, CloudRefusal, type CloudUser } from '../types'
import { understood } from './refusals'
import { sessionPersistence } from './sessionPersistence'

/** These say nothing about the account. */
const LOST = new Set(['auth/network-request-failed', 'auth/timeout', 'auth/internal-error'])

const toUser = ({ uid, isAnonymous, email }: User): CloudUser => ({ uid, isAnonymous, email })

export function connectAccounts(app: FirebaseApp): CloudAccounts {
  const auth = initializeAuth(app, { persistence: sessionPersistence })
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
      const user = auth.currentUser
      try {
        if (user?.isAnonymous) await deleteUser(user)
      } finally {
        await signOut(auth) // an account that cannot be deleted now is left behind
      }
    },
    async getToken() {
      if (!auth.currentUser) throw new Error('Nobody is signed in')
      return auth.currentUser.getIdToken()
    },
  }
}
