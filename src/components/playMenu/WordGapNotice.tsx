import { StyleSheet } from 'react-native'
import { Control, radii, rgbaOf, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import type { PlayMenu } from './usePlayMenu'

/** Says why words would be missing, and leads to what mends it. */
export function WordGapNotice({ menu: { mendGap, preview } }: { menu: PlayMenu }) {
  const { cta } = useDesignTokens()
  const { gap } = preview
  if (!gap) return null
  return (
    <Control
      onPress={mendGap}
      disabled={!gap.way}
      style={({ pressed }) => [
        styles.notice,
        { backgroundColor: rgbaOf(cta.iconOnAccent, pressed ? 0.7 : 0.85) },
      ]}
    >
      <ThemedTextV2 role="status" weight="semibold" style={styles.text}>
        {gap.text}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  notice: { padding: spacing.lg, borderRadius: radii.cell },
  text: { textAlign: 'center' },
})
