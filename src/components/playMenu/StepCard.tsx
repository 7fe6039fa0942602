import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CardSurfaceV2, spacing, ThemedTextV2, useDesignTokens } from '@/design'

interface Props {
  step: number
  title: ReactNode
  trailing?: ReactNode
  children: ReactNode
}

/** One numbered step of setting up a game. */
export function StepCard({ step, title, trailing, children }: Props) {
  const { cta } = useDesignTokens()
  return (
    <CardSurfaceV2 style={styles.card}>
      <View style={styles.header}>
        <View style={[styles.badge, { backgroundColor: cta.accentBright }]}>
          <ThemedTextV2
            font="display"
            weight="bold"
            size="caption"
            style={[styles.number, { color: cta.textOnAccent }]}
          >
            {step}
          </ThemedTextV2>
        </View>
        <View style={styles.title}>{title}</View>
        {trailing}
      </View>
      {children}
    </CardSurfaceV2>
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
