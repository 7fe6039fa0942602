import type { FirebaseApp } from 'firebase/app'
import {
  deleteUser,
  initializeAuth,
  onAuthStateChanged,
  signInAnonymously,
  signInWithEmailAndPassword,
  signOut,
  type User,
} from 'firebase/auth'
import type { CloudAccounts, CloudUser } from '../types'
import { sessionPersistence } from './sessionPersistence'

const toUser = ({ uid, isAnonymous, email }: User): CloudUser => ({ uid, isAnonymous, email })

export function connectAccounts(app: FirebaseApp): CloudAccounts {
  const auth = initializeAuth(app, { persistence: sessionPersistence })
  return {
    watchUser: listener => onAuthStateChanged(auth, user => listener(user && toUser(user))),
    signInAnonymously: async () => toUser((await signInAnonymously(auth)).user),
    signIn: async (email, password) => toUser((await signInWithEmailAndPassword(auth, email, password)).user),
    signOut: () => signOut(auth),
    async forgetUser() {
      const user = auth.currentUser
      if (user?.isAnonymous) await deleteUser(user)
      else await signOut(auth)
    },
    async getToken() {
      if (!auth.currentUser) throw new Error('Nobody is signed in')
      return auth.currentUser.getIdToken()
    },
  }
}
