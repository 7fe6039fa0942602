import { useEffect } from 'react'
import { screenLight } from '@/platform/screenLight'

/** Rappers look at the screen for minutes without touching it. */
export function useScreenLight(staysOn = true): void {
  useEffect(() => (staysOn ? screenLight.keepOn() : undefined), [staysOn])
}
