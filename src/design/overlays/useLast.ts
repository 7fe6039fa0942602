import { useState } from 'react'

/** The value, or what it was before it went: a popup keeps its text while it fades out. */
export function useLast<T>(value: T | null | undefined) {
  const [last, setLast] = useState(value)
  if (value && value !== last) setLast(value)
  return value ?? last
}
