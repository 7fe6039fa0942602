import type { ReactNode } from 'react'
import { View } from 'react-native'
import { ThemedButton, ThemedSurface, ThemedText, useTheme } from '@/design'

export function DemoCard({ children }: { children: ReactNode }) {
  const { spacing } = useTheme()
  return (
    <ThemedSurface radius="lg" style={{ padding: spacing.xl }}>
      <ThemedText font="body" size="md">
        {children}
      </ThemedText>
    </ThemedSurface>
  )
}

export function DemoBlock({ label }: { label: string }) {
  const { borderRadius, colors, spacing } = useTheme()
  return (
    <View
      style={{ padding: spacing.lg, borderRadius: borderRadius.md, backgroundColor: colors.brand.primary }}
    >
      <ThemedText font="body" weight="semibold" size="md">
        {label}
      </ThemedText>
    </View>
  )
}

export const DemoExitPill = ({ onExit }: { onExit: () => void }) => (
  <ThemedButton variant="secondary" size="xs" onPress={onExit}>
    Exit demo
  </ThemedButton>
)
