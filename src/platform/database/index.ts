import { createStore, get, type UseStore } from 'idb-keyval'
import { withTimeLimit } from '@/platform/clock'

/** A slow phone may need a second or two; those who wait for content give up after five. */
let patienceMs = 4000
/** Where one database was silent, another hardly answers. */
const LAST_PATIENCE_MS = 500

/**
 * Opens one of the browser's databases. Answers null when it is missing, refuses or stays silent: whoever asked goes on
 * in memory until the page is closed, also should it open later, so that nothing lies half here and half there.
 */
export async function openDatabase(name: string): Promise<UseStore | null> {
  try {
    const store = createStore(`lyrivo-${name}`, name)
    await withTimeLimit(get('', store), patienceMs, 'The database does not answer')
    return store
  } catch {
    patienceMs = LAST_PATIENCE_MS
    return null
  }
}
