import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Control, radii, rgbaOf, ThemedTextV2, useDesignTokens } from '@/design'

interface NoticeButtonProps {
  /** Why something is missing. */
  text: string
  /** For a notice that appears while the player looks elsewhere. */
  role?: 'status'
  /** Mends it. */
  onPress: () => void
  disabled?: boolean
  style: StyleProp<ViewStyle>
}

export function NoticeButton({ text, role, style, ...control }: NoticeButtonProps) {
  const { iconOnAccent } = useDesignTokens().cta
  return (
    <Control
      {...control}
      style={({ pressed }) => [
        styles.notice,
        { backgroundColor: rgbaOf(iconOnAccent, pressed ? 0.7 : 0.85) },
        style,
      ]}
    >
      <ThemedTextV2 role={role} weight="semibold" style={styles.text}>
        {text}
      </ThemedTextV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  notice: { borderRadius: radii.cell },
  text: { textAlign: 'center' },
})
