import { type DimensionValue, StyleSheet } from 'react-native'
import { asDecoration } from '../gradient/marks'
import { V2Gradient } from '../gradient/V2Gradient'
import { useDesignTokens } from '../tokens'

/** Light that falls on the upper part of a surface. */
export function Sheen({ height }: { height: DimensionValue }) {
  const { light } = useDesignTokens()
  return (
    <V2Gradient
      {...asDecoration}
      css={`linear-gradient(180deg, ${light.sheen}, rgba(255,255,255,0))`}
      style={[styles.sheen, { height }]}
    />
  )
}

const styles = StyleSheet.create({
  sheen: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
})
