import { DevMode } from '@/core'
import { useStore } from './useStore'

/** True while the developer's tools are unlocked. */
export const useDevMode = () => useStore(DevMode, DevMode.isEnabled)
