import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { type Box, Control, ScrollView, ThemedText, useAnchor, useTheme } from '@/design'

/** What a detail tab scrolls through. */
export function WordDetails({ children }: { children: ReactNode }) {
  const { spacing } = useTheme()
  return (
    <ScrollView contentContainerStyle={{ padding: spacing.xl, gap: spacing['3xl'] }}>{children}</ScrollView>
  )
}

export function Section({ title, children }: { title: string; children: ReactNode }) {
  const { spacing } = useTheme()
  return (
    <View style={{ gap: spacing.md }}>
      <ThemedText
        role="heading"
        aria-level={3}
        variant="muted"
        font="body"
        weight="semibold"
        size="sm"
        style={styles.title}
      >
        {title}
      </ThemedText>
      {children}
    </View>
  )
}

interface WordChipProps {
  word: string
  onPress: (word: string, anchor: Box) => void
}

export function WordChip({ word, onPress }: WordChipProps) {
  const { borderRadius, colors, spacing } = useTheme()
  const { ref, measure } = useAnchor()
  return (
    <Control
      ref={ref}
      gap={{ x: spacing.md, y: spacing.md }}
      onPress={() => measure(anchor => onPress(word, anchor))}
      style={({ pressed }) => ({
        paddingHorizontal: spacing.lg,
        paddingVertical: spacing.md,
        borderRadius: borderRadius.pill,
        backgroundColor: pressed ? colors.background.surface : colors.background.surfaceElevated,
      })}
    >
      <ThemedText verbatim font="body" weight="medium" style={{ color: colors.brand.cta }}>
        {word}
      </ThemedText>
    </Control>
  )
}

const styles = StyleSheet.create({ title: { textTransform: 'uppercase', letterSpacing: 1 } })
