import type { ViewStyle } from 'react-native'

export const radialFill = (css: string) => ({ backgroundImage: css }) as ViewStyle
