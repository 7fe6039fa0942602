import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { V2Gradient } from '../gradient/V2Gradient'
import { useDesignTokens } from '../tokens'

export function ScreenBackgroundV2({
  children,
  style,
}: {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}) {
  const { screen } = useDesignTokens()
  return (
    <V2Gradient css={screen.appBackground} style={[{ flex: 1 }, style]}>
      {children}
    </V2Gradient>
  )
}
