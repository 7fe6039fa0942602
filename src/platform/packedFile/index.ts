// How a browser gets the files that an installed app brings along.

/** Slower than this, the largest would take for ever. */
const LIMIT_MS = 180_000

/**
 * Hosts also answer with a page what they do not have yet, and the browser may keep that: then the host is asked anew.
 * Rejects when the file cannot be had.
 */
export async function fetchPacked(address: string, options?: RequestInit): Promise<Response> {
  let status = 0
  for (const cache of ['default', 'reload'] as const) {
    const signal = AbortSignal.timeout(LIMIT_MS)
    const response = await fetch(address, { cache, signal, ...options })
    if (response.ok && !response.headers.get('content-type')?.startsWith('text/html')) return response
    status = response.status
  }
  throw new Error(`The host does not have ${address} (${status})`)
}
