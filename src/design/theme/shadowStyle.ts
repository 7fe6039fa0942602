import type { ViewStyle } from 'react-native'
import { rgbaOf } from '../tokens'
import type { Theme } from './baseTheme'

/** A coloured glow on every platform, where Android's elevation would be grey. */
export function shadowStyle(shadow: Theme['shadows']['md']): ViewStyle {
  const { shadowColor, shadowOffset, shadowOpacity, shadowRadius } = shadow
  if (shadowOpacity === 0) return {}
  const color = rgbaOf(shadowColor, shadowOpacity)
  return { boxShadow: `${shadowOffset.width}px ${shadowOffset.height}px ${shadowRadius}px ${color}` }
}
