/*
 * Passes on React Native's app state, on request and on change, both through the same narrowing.
 */
import { AppState as Device } from 'react-native'
import type { AppState, AppStateName } from './types'

export type { AppStateName } from './types'

/**
 * Whatever is neither of these two, null included, counts as active.
 */
const known = (state: string | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active'

export const appState: AppState = {
  current: () => known(Device.currentState),
  subscribe(listener) {
    const subscription = Device.addEventListener('change', state => listener(known(state)))
    return () => subscription.remove()
  },
}
