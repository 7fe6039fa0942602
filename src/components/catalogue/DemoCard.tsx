/*
 * Small themed pieces to build demos from: a card for text, a coloured block and a button that
 * leaves the way out to its caller.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Button, Surface, Text, useTheme } from '@/design'

/**
 * The children land inside a Text, so they are best a string or inline text, not a layout of
 * views.
 */
export function DemoCard({ children }: { children: ReactNode }) {
  const { spacing } = useTheme()
  return (
    <Surface radius="lg" style={{ padding: spacing.xl }}>
      <Text font="body" size="md">
        {children}
      </Text>
    </Surface>
  )
}

export function DemoBlock({ label }: { label: string }) {
  const { borderRadius, colors, spacing } = useTheme()
  return (
    <View
      style={{ padding: spacing.lg, borderRadius: borderRadius.md, backgroundColor: colors.brand.primary }}
    >
      <Text font="body" weight="semibold" size="md">
        {label}
      </Text>
    </View>
  )
}

export const DemoExitPill = ({ onExit }: { onExit: () => void }) => (
  <Button variant="secondary" size="xs" onPress={onExit}>
    Exit demo
  </Button>
)
