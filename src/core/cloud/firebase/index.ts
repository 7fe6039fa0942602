import { initializeApp } from 'firebase/app'
import { deleteUser, initializeAuth, onAuthStateChanged, signInAnonymously, signOut } from 'firebase/auth'
import {
  collection,
  connectFirestoreEmulator,
  deleteField,
  doc,
  getDoc,
  getDocs,
  initializeFirestore,
  serverTimestamp,
  Timestamp,
  writeBatch,
} from 'firebase/firestore/lite'
import { type Cloud, CloudTime, type CloudUser, DELETE_FIELD, type Fields, SERVER_TIME } from '../types'
import { sessionPersistence } from './sessionPersistence'

type Convert = (value: unknown) => unknown

const isPlain = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/** Changes every value, however deep, and leaves the shape as it is. */
function convert(value: unknown, change: Convert): unknown {
  if (Array.isArray(value)) return value.map(item => convert(item, change))
  if (!isPlain(value)) return change(value)
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, convert(field, change)]))
}

const fromStore: Convert = value =>
  value instanceof Timestamp ? new CloudTime(value.seconds, value.nanoseconds) : value

function toStore(value: unknown): unknown {
  if (value === SERVER_TIME) return serverTimestamp()
  if (value === DELETE_FIELD) return deleteField()
  return value instanceof CloudTime ? new Timestamp(value.seconds, value.nanoseconds) : value
}

const toUser = ({ uid, isAnonymous }: CloudUser): CloudUser => ({ uid, isAnonymous })

/** Cloud Firestore through its light client, which never answers from a queue or a cache of its own. */
export function connectFirebase(
  settings: Record<string, string>,
  emulator?: [host: string, port: number],
): Cloud {
  const app = initializeApp(settings)
  const store = initializeFirestore(app, { ignoreUndefinedProperties: true })
  if (emulator) connectFirestoreEmulator(store, ...emulator)
  const auth = initializeAuth(app, { persistence: sessionPersistence })

  return {
    async get(name, id) {
      const found = await getDoc(doc(store, name, id))
      return found.exists() ? { id, fields: convert(found.data(), fromStore) as Fields } : null
    },
    async list(name) {
      const { docs } = await getDocs(collection(store, name))
      return docs.map(found => ({ id: found.id, fields: convert(found.data(), fromStore) as Fields }))
    },
    async commit(writes) {
      const batch = writeBatch(store)
      for (const write of writes) {
        const target = doc(store, write.collection, write.id)
        if (write.kind === 'delete') batch.delete(target)
        else batch.set(target, convert(write.fields, toStore) as Fields, { merge: write.merge ?? false })
      }
      await batch.commit()
    },
    restoreUser: () =>
      new Promise((resolve, reject) => {
        const stop = onAuthStateChanged(
          auth,
          user => {
            stop()
            resolve(user && toUser(user))
          },
          reject,
        )
      }),
    signInAnonymously: async () => toUser((await signInAnonymously(auth)).user),
    signOut: () => signOut(auth),
    async deleteUser() {
      if (auth.currentUser) await deleteUser(auth.currentUser)
    },
  }
}

export { sendToGoogleAnalytics } from './analytics'
