import { BackHandler } from 'react-native'
import type { BackRequest } from './types'

export const backRequest: BackRequest = {
  subscribe(handler) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
    return () => subscription.remove()
  },
}
