import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CardSurfaceV2, spacing, ThemedSurface, ThemedTextV2, useDesignTokens } from '@/design'

interface Props {
  /** The second design numbers its cards. */
  step?: number
  title: ReactNode
  trailing?: ReactNode
  children: ReactNode
}

/** One step of setting up a game. */
export function StepCard({ step, title, trailing, children }: Props) {
  const isV2 = useDesignTokens().name === 'v2'
  const Surface = isV2 ? CardSurfaceV2 : ThemedSurface
  return (
    <Surface style={styles.card}>
      <View style={styles.header}>
        {isV2 && step && <StepBadge>{step}</StepBadge>}
        <View style={styles.title}>{title}</View>
        {trailing}
      </View>
      {children}
    </Surface>
  )
}

function StepBadge({ children }: { children: number }) {
  const { cta } = useDesignTokens()
  return (
    <View style={[styles.badge, { backgroundColor: cta.accentBright }]}>
      <ThemedTextV2
        font="display"
        weight="bold"
        size="caption"
        style={[styles.number, { color: cta.textOnAccent }]}
      >
        {children}
      </ThemedTextV2>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: spacing.lg, paddingVertical: spacing.xl, paddingHorizontal: spacing.xxl },
  // Above the body, which would cut its touch boxes off.
  header: { zIndex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.md, minHeight: 24 },
  badge: { width: 18, height: 18, borderRadius: 9, alignItems: 'center', justifyContent: 'center' },
  number: { lineHeight: 18 },
  title: { flex: 1 },
})
