import { useEffect, useState } from 'react'
import { clock } from '@/platform/clock'
import { HEARD_MS } from './heardMs'

export function useLingering(isThere: boolean): boolean {
  const [stays, setStays] = useState(isThere)
  useEffect(() => {
    if (isThere) return setStays(true)
    const end = () => setStays(false)
    const endOnTab = ({ key }: KeyboardEvent) => key === 'Tab' && end() // it would lead there
    const stopTimer = clock.after(2 * HEARD_MS, end)
    addEventListener('keydown', endOnTab, true)
    return () => {
      stopTimer()
      removeEventListener('keydown', endOnTab, true)
    }
  }, [isThere])
  return isThere || stays
}
