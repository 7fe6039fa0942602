import { documents } from '@/platform/documents'

/**
 * Runs `read` at once with null, and later with the keys that have changed, one run after another.
 * What it answers tells the reader, unless that has left. An error ends it.
 */
export function follow(
  isWanted: (key: string) => boolean,
  read: (changed: readonly string[] | null) => Promise<() => void>,
  onError: (error: Error) => void,
): () => void {
  let hasEnded = false
  let turn: Promise<void> = Promise.resolve()

  const run = async (changed: readonly string[] | null) => {
    if (hasEnded) return
    try {
      const tell = await read(changed)
      if (!hasEnded) tell()
    } catch (error) {
      if (hasEnded) return
      end()
      onError(error as Error)
    }
  }
  const stopListening = documents.subscribe(keys => {
    const changed = keys.filter(isWanted)
    if (changed.length) turn = turn.then(() => run(changed))
  })
  const end = () => {
    hasEnded = true
    stopListening()
  }
  turn = run(null)
  return end
}
