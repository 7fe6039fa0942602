import { useState } from 'react'
import { type NavigationRef, useDevMode } from '@/design'
import { LaterPart } from './LaterPart'
import { PARTS } from './routes'

/** The developer's tools come with developer mode and then stay for the run. */
export function DevPart({ navigationRef }: { navigationRef: NavigationRef }) {
  const isDevMode = useDevMode()
  const [isThere, setThere] = useState(isDevMode)
  if (isDevMode && !isThere) setThere(true)
  return isThere && <LaterPart code={PARTS.devTools} navigationRef={navigationRef} />
}
