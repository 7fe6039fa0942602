import { StyleSheet, View } from 'react-native'
import { V2Gradient } from '../gradient/V2Gradient'
import { useDesignTokens } from '../tokens'
import { SlidingSwitch, type SwitchProps } from './SlidingSwitch'

interface ToggleV2Props extends SwitchProps {
  /** Fills the track while on, in place of the gradient. */
  onColor?: string
}

export function ToggleV2({ onColor, ...toggle }: ToggleV2Props) {
  const { cta, grid, light } = useDesignTokens()
  return (
    <SlidingSwitch
      {...toggle}
      width={46}
      height={26}
      thumb={20}
      inset={3}
      offColor={grid.cellEmptyBackground}
      thumbColor={light.thumbWhite}
      disabledOpacity={0.4}
      onLayer={
        onColor ? (
          <View style={[StyleSheet.absoluteFill, { backgroundColor: onColor }]} />
        ) : (
          <V2Gradient css={cta.toggleGradient} style={StyleSheet.absoluteFill} />
        )
      }
    />
  )
}
