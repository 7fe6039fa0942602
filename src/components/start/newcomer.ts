import { Platform } from 'react-native'
import type { RouteName } from '@/design'
import { StatsManager } from '@/game'

/** Nobody has finished or skipped the tutorial on this device. Known once `StatsManager` has started. */
export const isNewcomer = () => !StatsManager.getState().hasCompletedOnboarding

/** A browser fetches the app while the newcomer is on the first pages; an installed app is there. */
export const arrivesMeanwhile = () => Platform.OS === 'web' && isNewcomer()

export const firstRoute = (): RouteName => (arrivesMeanwhile() ? 'Onboarding' : 'Splash')
