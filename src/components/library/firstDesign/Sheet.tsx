import { Children, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Control, ScrollView, SlideUpSheet, ThemedText, useTheme } from '@/design'

const SHARE = 0.85

interface SheetProps {
  visible: boolean
  title: string
  /** What the button on the right says; it only closes, since every change counts at once. */
  closeText: string
  onClose: () => void
  onClear: () => void
  children: ReactNode
}

/** The first design's sheet for narrowing the library down. */
export function Sheet({ visible, title, closeText, onClose, onClear, children }: SheetProps) {
  const { colors, spacing } = useTheme()
  const { height } = useWindowDimensions()
  return (
    <SlideUpSheet visible={visible} onClose={onClose} label={title} snapHeight={Math.round(SHARE * height)}>
      <View style={[styles.header, { padding: spacing.lg }]}>
        <Control onPress={onClear} style={styles.side}>
          <ThemedText font="body" variant="secondary" size="md">
            Clear
          </ThemedText>
        </Control>
        <ThemedText role="heading" aria-level={2} font="heading" weight="semibold" size="lg">
          {title}
        </ThemedText>
        <Control onPress={onClose} style={[styles.side, styles.right]}>
          <ThemedText font="body" weight="semibold" size="md" style={{ color: colors.status.success }}>
            {closeText}
          </ThemedText>
        </Control>
      </View>
      <ScrollView contentContainerStyle={{ padding: spacing.lg, gap: spacing.md }}>{children}</ScrollView>
    </SlideUpSheet>
  )
}

export const SheetLabel = ({ children }: { children: string }) => (
  <ThemedText variant="muted" font="body" weight="semibold" size="sm" style={styles.label}>
    {children}
  </ThemedText>
)

/** One card with a line between its rows. */
export function SheetGroup({ children }: { children: ReactNode }) {
  const { colors, borderRadius } = useTheme()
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
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  side: { minWidth: 60 },
  right: { alignItems: 'flex-end' },
  label: { letterSpacing: 1 },
})
