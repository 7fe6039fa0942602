// How a browser gets the files that an installed app brings along.

/** A host that has not begun to answer by then will not. */
const SILENCE_LIMIT_MS = 15_000
/** Slower than this, the largest would take for ever. */
const LIMIT_MS = 180_000

async function fetchInTime(address: string, options: RequestInit): Promise<Response> {
  const controller = new AbortController()
  const abort = () => controller.abort(new Error(`${address} takes too long`))
  const timer = setTimeout(abort, SILENCE_LIMIT_MS)
  try {
    const response = await fetch(address, { signal: controller.signal, ...options })
    setTimeout(abort, LIMIT_MS) // its contents may still break off
    return response
  } finally {
    clearTimeout(timer)
  }
}

/**
 * Hosts also answer with a page what they do not have yet, and the browser may keep that: then the host is asked anew.
 * Rejects when the file cannot be had.
 */
export async function fetchPacked(address: string, options?: RequestInit): Promise<Response> {
  let status = 0
  for (const cache of ['default', 'reload'] as const) {
    const response = await fetchInTime(address, { cache, ...options })
    if (response.ok && !response.headers.get('content-type')?.startsWith('text/html')) return response
    status = response.status
  }
  throw new Error(`The host does not have ${address} (${status})`)
}
