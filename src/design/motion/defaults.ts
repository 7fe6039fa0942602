import { Easing } from 'react-native'
import type { Pose } from './types'

export const AT_REST: Required<Pose> = { opacity: 1, x: 0, y: 0, scale: 1, stretch: 1, turn: 0 }
export const easeInOut = Easing.inOut(Easing.ease)
