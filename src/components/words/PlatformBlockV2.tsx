/*
 * Makes a block look raised by nesting two views: the bottom padding of the outer one lets its
 * colour show as a ledge under the face.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useDesignTokens, useMs } from '@/design'

interface PlatformBlockV2Props {
  children?: ReactNode
  ledgeColor?: string
  radius?: number
  /** How far the ledge shows below the face. */
  ledge?: number
  style?: StyleProp<ViewStyle>
  faceStyle?: StyleProp<ViewStyle>
}

/** A raised cream block with a word on it. */
export function PlatformBlockV2(props: PlatformBlockV2Props) {
  const ms = useMs()
  // The scaled defaults apply only to props left undefined, so a `ledge` of 0 is kept and gives a
  // flat block.
  const { children, ledgeColor, radius = ms(10), ledge = ms(4), style, faceStyle } = props
  const { grid } = useDesignTokens()
  return (
    <View
      style={[
        { backgroundColor: ledgeColor ?? grid.cellCreamShadow, borderRadius: radius, paddingBottom: ledge },
        style,
      ]}
    >
      <View
        style={[styles.face, { backgroundColor: grid.cellCreamBackground, borderRadius: radius }, faceStyle]}
      >
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ face: { alignItems: 'center', justifyContent: 'center' } })
