/** A listener that fails must not keep the next one from hearing. */
export function callSafely<Args extends unknown[]>(
  listener: (...args: Args) => void,
  onError: (error: unknown) => void,
  ...args: Args
): void {
  try {
    listener(...args)
  } catch (error) {
    onError(error)
  }
}
