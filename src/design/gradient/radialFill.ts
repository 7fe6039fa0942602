import type { ViewStyle } from 'react-native'

/** A style that fills a view with a radial gradient, in CSS notation. */
export const radialFill = (css: string): ViewStyle => ({ experimental_backgroundImage: css })
