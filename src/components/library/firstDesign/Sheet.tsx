/*
 * Gives the filter sheets their common frame: a titled sheet with scrolling content, made up of
 * small labels and cards of rows. The cancel button of TitledSheet serves as "Clear" here and
 * calls onClear, while onClose is passed on as it is.
 */
import { Children, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScrollView, ThemedText, TitledSheet, useTheme } from '@/design'

interface SheetProps {
  visible: boolean
  title: string
  done: string
  onClose: () => void
  onClear: () => void
  children: ReactNode
}

/** Narrows the library down. Every change counts at once, so the button on the right only closes it. */
export function Sheet({ onClear, children, ...sheet }: SheetProps) {
  const { spacing } = useTheme()
  return (
    <TitledSheet {...sheet} cancel="Clear" onCancel={onClear}>
      <ScrollView contentContainerStyle={{ padding: spacing.lg, gap: spacing.md }}>{children}</ScrollView>
    </TitledSheet>
  )
}

export const SheetLabel = ({ children }: { children: string }) => (
  <ThemedText variant="muted" font="body" weight="semibold" size="sm" style={styles.label}>
    {children}
  </ThemedText>
)

/** One card with a line between its rows. */
export function SheetGroup({ children }: { children: ReactNode }) {
  // Children.toArray leaves out null and booleans, so a row that is not rendered gets neither a
  // wrapper nor a line. It also gives each element the key that its wrapper reads.
  const { colors, borderRadius } = useTheme()
  // Drawn above every row but the first, so three rows have two lines and a single row has none.
  const line = { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border.primary }
  return (
    <View style={{ backgroundColor: colors.background.surfaceElevated, borderRadius: borderRadius.lg }}>
      {Children.toArray(children).map((row, index) => (
        <View key={(row as { key: string }).key} style={index > 0 && line}>
          {row}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  label: { letterSpacing: 1 },
})
