import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { radii } from '../layout'
import { rgbaOf, useDesignTokens } from '../tokens'
import { Control, type ControlProps } from './Control'

interface Props extends Omit<ControlProps, 'style'> {
  style?: StyleProp<ViewStyle>
}

/** A lesser action beside or below the gem. */
export function OutlinedButtonV2({ style, ...control }: Props) {
  const { accentBright } = useDesignTokens().cta
  return (
    <Control
      {...control}
      style={({ pressed }) => [
        styles.frame,
        { borderColor: accentBright, backgroundColor: rgbaOf(accentBright, pressed ? 0.3 : 0.16) },
        style,
      ]}
    />
  )
}

const styles = StyleSheet.create({ frame: { borderWidth: 1, borderRadius: radii.button } })
