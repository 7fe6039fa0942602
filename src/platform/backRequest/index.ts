import { BackHandler, DeviceEventEmitter } from 'react-native'
import type { BackRequest } from './types'

export { takesBackProposal } from './takesBackProposal'

export const backRequest: BackRequest = {
  subscribe(handler) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
    return () => subscription.remove()
  },
  send: () => DeviceEventEmitter.emit('hardwareBackPress'),
}
