import { useState } from 'react'

/** The value, or what it was before it went: a popup, for one, keeps its text while it fades out. */
export function useLast<T>(value: T): T {
  const [last, setLast] = useState(value)
  if (value && value !== last) setLast(value)
  return value ?? last
}
