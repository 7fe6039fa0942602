import { useEffect } from 'react'
import { screenLight } from '@/platform/screenLight'
import { useInSight } from '../inSight'

/** Rappers look at the screen for minutes without touching it. */
export function useScreenLight(staysOn = true): void {
  const isNeeded = useInSight() && staysOn
  useEffect(() => (isNeeded ? screenLight.keepOn() : undefined), [isNeeded])
}
