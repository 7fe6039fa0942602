import { initializeApp } from 'firebase/app'
import type { FirebaseStorage } from 'firebase/storage'
import type { Cloud, CloudDocuments } from '../types'
import { connectAccounts } from './accounts'
import { connectDocuments, type Emulator } from './documents'

type Live = Pick<CloudDocuments, 'watch' | 'watchDocument'>

/** Starts what may take a while; the answer ends it, also before it has begun. */
function later(start: () => Promise<() => void>, onError: (error: Error) => void): () => void {
  let hasEnded = false
  let end = () => {}
  start().then(
    started => {
      end = started
      if (hasEnded) end()
    },
    error => hasEnded || onError(error),
  )
  return () => {
    hasEnded = true
    end()
  }
}

interface FirebaseCloud extends Cloud {
  /** The project's files. Their client is fetched when somebody asks for it. */
  storage(): Promise<FirebaseStorage>
}

export function connectFirebase(settings: Record<string, string>, emulator?: Emulator): FirebaseCloud {
  const app = initializeApp(settings, emulator && JSON.stringify(emulator))
  const documents = connectDocuments(app, emulator)
  const accounts = connectAccounts(app)
  let live: Promise<Live> | null = null
  const getLive = () => {
    live ??= import('./live').then(
      ({ connectLive }) => connectLive(app, emulator),
      error => {
        live = null
        throw error
      },
    )
    return live
  }
  return {
    ...documents,
    ...accounts,
    async transact(work) {
      await accounts.checkSession() // a session that ends in a transaction leaves that without an answer
      await documents.transact(work)
    },
    storage: async () => (await import('./storage')).getStorage(app),
    watch: (collection, query, onChange, onError) =>
      later(async () => (await getLive()).watch(collection, query, onChange, onError), onError),
    watchDocument: (collection, id, onChange, onError) =>
      later(async () => (await getLive()).watchDocument(collection, id, onChange, onError), onError),
  }
}

export { sendToGoogleAnalytics } from './analytics'
