// Receives a file piece by piece, which would hold up the page's own thread.

/** Often enough for a bar that fills. */
const REPORT_EVERY_MS = 100

class TooLarge extends Error {}

async function receive(url, limitBytes = Infinity, request) {
  const response = await fetch(url, request)
  if (!response.ok || !response.body) return { status: response.status }
  const length = Number(response.headers.get('content-length') ?? 0)
  const parts = []
  let received = 0
  let reportedAt = 0
  const reader = response.body.getReader()
  for (let { value } = await reader.read(); value; { value } = await reader.read()) {
    parts.push(value)
    received += value.length
    if (received > limitBytes) {
      void reader.cancel()
      throw new TooLarge('The file is too large')
    }
    if (performance.now() - reportedAt < REPORT_EVERY_MS) continue
    reportedAt = performance.now()
    postMessage({ share: length && Math.min(1, received / length) })
  }
  if (!received) throw new Error('The server sent an empty file')
  // A compressed answer is longer than its declared length. Other hosts do not say whether theirs is.
  const isPlain = response.type === 'basic' && !response.headers.get('content-encoding')
  if (isPlain && length && received !== length) {
    throw new Error(`Only ${received} of ${length} bytes arrived`)
  }
  return { blob: new Blob(parts, { type: response.headers.get('content-type') ?? '' }) }
}

addEventListener('message', async ({ data: { url, limitBytes, request } }) => {
  postMessage({}) // it has begun
  try {
    const { blob, status } = await receive(url, limitBytes, request)
    if (!blob) return postMessage({ status })
    const start = new Uint8Array(await blob.slice(0, 16).arrayBuffer())
    postMessage({ file: { blob, start } })
  } catch (error) {
    postMessage({ failure: error.message, isTooLarge: error instanceof TooLarge })
  }
})
