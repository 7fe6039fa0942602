/** The names of the locks that this browser's tabs hold. Pages that are not secure, or may keep nothing, have none. */
export async function heldLocks(): Promise<readonly string[]> {
  const { held = [] } = (await navigator.locks?.query().catch(() => null)) ?? {}
  return held.map(({ name = '' }) => name)
}
