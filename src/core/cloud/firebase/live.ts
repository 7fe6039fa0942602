/*
 * Opens live queries on Firestore and passes their results on in the app's own document form.
 * `connectLive` sets up one store, and both of its watchers go through `fromServer`, which drops
 * cached snapshots and reports an error when the server's first one does not come in time.
 * Snapshots become plain documents, and client errors become refusals where their code is known.
 * Either watcher returns the function that ends it.
 */
import type { FirebaseApp } from 'firebase/app'
import {
  collection,
  connectFirestoreEmulator,
  type DocumentSnapshot,
  doc,
  initializeFirestore,
  limit,
  onSnapshot,
  orderBy,
  type QueryConstraint,
  type QuerySnapshot,
  query,
  type SnapshotMetadata,
  where,
} from 'firebase/firestore'
import { clock } from '@/platform/clock'
import type { CloudDocuments } from '../types'
import type { Emulator } from './documents'
import { understood } from './refusals'
import { conditionsOf, toDocument } from './values'

/** The client goes on without the server for ever; whoever waits is told after this long. */
const SILENCE_MS = 10_000

/** Passes on what comes from the server itself. */
function fromServer<Snapshot extends { metadata: SnapshotMetadata }>(
  listen: (onNext: (snapshot: Snapshot) => void, onError: (error: Error) => void) => () => void,
  onNext: (snapshot: Snapshot) => void,
  onError: (error: Error) => void,
): () => void {
  const end = () => {
    stopWaiting()
    stop()
  }
  // Only the first answer is timed: once a server snapshot has come, a later silence is no error.
  const stopWaiting = clock.after(SILENCE_MS, () => {
    // The listener ends before the error is told, so no late snapshot can follow it.
    end()
    onError(new Error('The server does not answer'))
  })
  const stop = listen(
    snapshot => {
      if (snapshot.metadata.fromCache) return
      stopWaiting()
      onNext(snapshot)
    },
    error => {
      stopWaiting()
      onError(understood(error))
    },
  )
  return end
}

/** Live queries need the whole client, which players never fetch. */
export function connectLive(
  app: FirebaseApp,
  emulator?: Emulator,
): Pick<CloudDocuments, 'watch' | 'watchDocument'> {
  const store = initializeFirestore(app, {})
  if (emulator) {
    connectFirestoreEmulator(store, emulator.host, emulator.port, { mockUserToken: emulator.user })
  }
  // Without metadata changes, a server that merely confirms the cached data would cause no second
  // snapshot, and the wait would end in an error.
  const withMetadata = { includeMetadataChanges: true }
  return {
    watch(name, asked, onChange, onError) {
      const conditions = conditionsOf<QueryConstraint>(asked, { where, orderBy, limit })
      return fromServer<QuerySnapshot>(
        (next, fail) => onSnapshot(query(collection(store, name), ...conditions), withMetadata, next, fail),
        ({ docs }) => onChange(docs.map(toDocument)),
        onError,
      )
    },
    watchDocument: (name, id, onChange, onError) =>
      fromServer<DocumentSnapshot>(
        (next, fail) => onSnapshot(doc(store, name, id), withMetadata, next, fail),
        found => onChange(found.exists() ? toDocument(found) : null),
        onError,
      ),
  }
}
