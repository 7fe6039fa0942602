import { useEffect, useState } from 'react'
import { keepAsking } from '@/core'
import { fetchPicture } from './Picture'

/** The address while the picture can be had. After a failure it is asked for again, and is back once it has come. */
export function usePicture(url: string | null) {
  const [brokenUrl, setBrokenUrl] = useState<string | null>(null)
  const isBroken = url === brokenUrl
  useEffect(() => {
    if (!url || !isBroken) return
    const tryAgain = () => fetchPicture(url).then(() => setBrokenUrl(null))
    return keepAsking(tryAgain, { hasFailed: true })
  }, [url, isBroken])
  return { uri: isBroken ? null : url, onError: () => setBrokenUrl(url) }
}
