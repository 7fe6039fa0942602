import { BrokenOff, FileTooLarge, NotOnServer, refusalOf } from './failures'
import type { DownloadOptions } from './types'

/** A server that sends nothing for this long has gone. */
const SILENCE_LIMIT_MS = 15_000

/** The receiver's own code is small. */
const START_LIMIT_MS = 5000

class NoReceiver extends Error {}

const AGAIN = '/receiver.js?again'
let receiverAddress = '/receiver.js'

/** What `public/receiver.js` tells: that it begins, how much has arrived, and at last the file or why there is none. */
interface Report {
  /** From 0 to 1; 0 where the server does not tell the length. */
  share?: number
  file?: Received
  failure?: string
  isTooLarge?: boolean
  /** What the server answered in place of the file. */
  status?: number
}

interface Received {
  blob: Blob
  /** Its first bytes. Reading them here would hold up the page. */
  start: Uint8Array
}

type Options = Pick<DownloadOptions, 'onProgress' | 'limitBytes' | 'signal'> & {
  request?: Pick<RequestInit, 'cache' | 'priority'>
}

async function receiveBy(
  address: string,
  url: string,
  { onProgress, limitBytes, signal, request }: Options,
): Promise<Received> {
  if (signal?.aborted) throw new BrokenOff()
  const receiver = new Worker(address)
  let timer: ReturnType<typeof setTimeout> | undefined
  try {
    return await new Promise<Received>((resolve, reject) => {
      const waitOn = () => {
        clearTimeout(timer)
        timer = setTimeout(() => reject(new Error('The server stopped answering')), SILENCE_LIMIT_MS)
      }
      const startLimitMs = address === AGAIN ? SILENCE_LIMIT_MS : START_LIMIT_MS
      timer = setTimeout(() => reject(new NoReceiver('The download could not begin')), startLimitMs)
      signal?.addEventListener('abort', () => reject(new BrokenOff()))
      receiver.onerror = () => reject(new Error('The download could not begin'))
      receiver.onmessage = ({ data: { share, file, failure, isTooLarge, status } }: MessageEvent<Report>) => {
        waitOn()
        if (share) onProgress?.(share)
        if (file) resolve(file)
        if (failure) reject(isTooLarge ? new FileTooLarge() : new Error(failure))
        if (status) reject(refusalOf(status))
      }
      receiver.postMessage({ url: new URL(url, location.href).href, limitBytes, request })
    })
  } finally {
    clearTimeout(timer)
    receiver.terminate()
  }
}

/**
 * Fetches a file in a thread of its own. Rejects unless all of it has arrived: a slow server may take its time,
 * one that falls silent may not.
 */
export async function receive(url: string, options: Options): Promise<Received> {
  const address = receiverAddress
  try {
    return await receiveBy(address, url, options)
  } catch (error) {
    if (!(error instanceof NoReceiver) || address === AGAIN) throw error
    receiverAddress = AGAIN // the browser joins requests of the same address
    return receiveBy(AGAIN, url, options)
  }
}

/**
 * A file that is packed with the app. Hosts also answer with a page what they do not have yet, and the browser may
 * keep that: then the host is asked anew.
 */
export async function receivePacked(address: string): Promise<Blob> {
  for (const cache of ['default', 'reload'] as const) {
    try {
      const { blob } = await receive(address, { request: { cache } })
      if (!blob.type.startsWith('text/html')) return blob
    } catch (error) {
      if (!(error instanceof NotOnServer)) throw error
    }
  }
  throw new NotOnServer(`The host does not have ${address}`)
}
