import { StyleSheet } from 'react-native'
import { spacing } from '../layout'
import { useDesignTokens, warningLetters } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { Control, type ControlProps } from './Control'

interface Props extends Pick<ControlProps, 'disabled' | 'gap' | 'onPress'> {
  title: string
}

/** Takes something away. The warning colour can be read on dark ground only. */
export function DangerButtonV2({ title, ...control }: Props) {
  const { cta, text } = useDesignTokens()
  return (
    <Control
      {...control}
      style={({ pressed }) => [
        styles.pill,
        { backgroundColor: cta.iconOnAccent, opacity: pressed || control.disabled ? 0.6 : 1 },
      ]}
    >
      <ThemedTextV2
        weight="bold"
        size="md"
        numberOfLines={1}
        style={{ color: control.disabled ? text.inactive : warningLetters }}
      >
        {title}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  pill: { paddingVertical: spacing.sm, paddingHorizontal: spacing.xxl, borderRadius: 999 },
})
