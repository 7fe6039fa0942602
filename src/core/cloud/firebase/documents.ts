/*
 * Reads and writes Cloud Firestore documents in the terms of the app's own cloud types. Writes are
 * translated by `toStore` and queued by `add`, which serves batches and transactions alike;
 * failures pass through `understood` before they reach the caller.
 */
import type { FirebaseApp } from 'firebase/app'
import {
  collection,
  connectFirestoreEmulator,
  type DocumentReference,
  deleteField,
  doc,
  type EmulatorMockTokenOptions,
  FieldPath,
  getDoc,
  getDocs,
  initializeFirestore,
  limit,
  orderBy,
  type QueryConstraint,
  query,
  runTransaction,
  serverTimestamp,
  Timestamp,
  where,
  writeBatch,
} from 'firebase/firestore/lite'
import {
  type CloudDocuments,
  CloudTime,
  type CloudWrite,
  DELETE_FIELD,
  type Fields,
  SERVER_TIME,
} from '../types'
import { understood } from './refusals'
import { conditionsOf, convert, toDocument } from './values'

export interface Emulator {
  host: string
  port: number
  /** Who the emulator believes is signed in. */
  user?: EmulatorMockTokenOptions
}

function toStore(value: unknown): unknown {
  // The two markers are recognised by identity, so a copy of one would be stored as an ordinary
  // value.
  if (value === SERVER_TIME) return serverTimestamp()
  if (value === DELETE_FIELD) return deleteField()
  return value instanceof CloudTime ? new Timestamp(value.seconds, value.nanoseconds) : value
}

/** A batch or a transaction. */
interface Writer {
  set(target: DocumentReference, fields: Fields, options: { merge: boolean }): unknown
  update(target: DocumentReference, name: FieldPath, value: unknown, ...more: unknown[]): unknown
  delete(target: DocumentReference): unknown
}

function add(writer: Writer, target: DocumentReference, write: CloudWrite) {
  if (write.kind === 'delete') return writer.delete(target)
  const fields = convert(write.fields, toStore) as Fields
  if (write.kind === 'set') return writer.set(target, fields, { merge: write.merge ?? false })
  // A plain name with a dot in it would be read as a path.
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  // Names and values alternate, as `update` takes them: `{ 'a.b': 1, c: 2 }` becomes the path
  // `a.b`, 1, the path `c`, 2. The first pair is split off because the signature asks for it
  // separately.
  const [name, value, ...more] = given.flatMap(([name, value]) => [new FieldPath(name), value])
  // With no fields left there is no `name`, and nothing is queued.
  return name && writer.update(target, name as FieldPath, value, ...more)
}

/** Cloud Firestore through its light client, which never answers from a queue or a cache of its own. */
export function connectDocuments(
  app: FirebaseApp,
  emulator?: Emulator,
): Omit<CloudDocuments, 'watch' | 'watchDocument'> {
  // Undefined fields are skipped; by default the client throws on them.
  const store = initializeFirestore(app, { ignoreUndefinedProperties: true })
  if (emulator) {
    // Has to happen before the first request, since the client refuses to change its host
    // afterwards.
    connectFirestoreEmulator(store, emulator.host, emulator.port, { mockUserToken: emulator.user })
  }
  const refuse = (error: Error) => Promise.reject(understood(error))

  return {
    async get(name, id) {
      const found = await getDoc(doc(store, name, id)).catch(refuse)
      return found.exists() ? toDocument(found) : null
    },
    async list(name, asked = {}) {
      const conditions = conditionsOf<QueryConstraint>(asked, { where, orderBy, limit })
      return (await getDocs(query(collection(store, name), ...conditions)).catch(refuse)).docs.map(toDocument)
    },
    async commit(writes) {
      // A batch succeeds or fails as a whole, so no part of the list is stored alone.
      const batch = writeBatch(store)
      for (const write of writes) add(batch, doc(store, write.collection, write.id), write)
      await batch.commit().catch(refuse)
    },
    async transact(work) {
      // The client may run this function again when a document it read has changed meanwhile, so
      // `work` should do nothing but read and answer with its writes.
      await runTransaction(store, async transaction => {
        const writes = await work(async (name, id) => {
          const found = await transaction.get(doc(store, name, id))
          return found.exists() ? toDocument(found) : null
        })
        // Queued only once `work` has finished, because a transaction demands all its reads before
        // its first write.
        for (const write of writes) add(transaction, doc(store, write.collection, write.id), write)
      }).catch(refuse)
    },
  }
}
