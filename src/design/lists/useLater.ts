import { startTransition, useEffect, useState } from 'react'
import { painted } from '@/platform/clock'

/** For rows that may wait: the value as it was, until everything else that changes with it can be seen. */
export function useLater<Value>(value: Value): Value {
  const [later, setLater] = useState(value)
  useEffect(() => {
    let isNewest = true
    void painted().then(() => isNewest && startTransition(() => setLater(() => value)))
    return () => {
      isNewest = false
    }
  }, [value])
  return later
}
