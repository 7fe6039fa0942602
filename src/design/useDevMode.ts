import { useSyncExternalStore } from 'react'
import { DevMode } from '@/core'

/** True while the developer's tools are unlocked. */
export const useDevMode = () => useSyncExternalStore(DevMode.subscribe, DevMode.isEnabled)
