/*
 * Holds the layout parts that the catalogue's pages share: a divider for a large part, a card with
 * a title, muted text and a labelled example. The heading levels fit together: the divider is
 * level 2 and a card below it level 3 unless told otherwise. Spacing comes from the theme, so a
 * change there reaches these parts together.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { ThemedSurface, ThemedText, useTheme } from '@/design'

/** Opens a part of the catalogue. */
export function SectionDivider({ title }: { title: string }) {
  const { borderWidth, colors, spacing } = useTheme()
  return (
    <View
      style={{
        marginTop: spacing['3xl'],
        paddingBottom: spacing.md,
        borderBottomWidth: borderWidth.thin,
        borderBottomColor: colors.border.primary,
      }}
    >
      <ThemedText role="heading" aria-level={2} font="heading" weight="bold" size="2xl">
        {title}
      </ThemedText>
    </View>
  )
}

interface CatalogueCardProps {
  title: string
  /** Of its heading. */
  level?: 2 | 3
  children: ReactNode
}

/**
 * The children lie beside the title in the same surface, so one gap separates them all. A card
 * with no divider above it can take level 2, which keeps the outline of headings without a hole.
 */
export function CatalogueCard({ title, level = 3, children }: CatalogueCardProps) {
  const { spacing } = useTheme()
  return (
    <ThemedSurface style={{ padding: spacing.xl, gap: spacing.lg }}>
      <ThemedText role="heading" aria-level={level} font="heading" weight="semibold" size="xl">
        {title}
      </ThemedText>
      {children}
    </ThemedSurface>
  )
}

export const Muted = ({ children }: { children: ReactNode }) => (
  <ThemedText variant="muted" font="body" size="md">
    {children}
  </ThemedText>
)

/** One kind of example, under its name. */
export function Example({ label, children }: { label: string; children: ReactNode }) {
  // The label is plain text and no heading, so examples do not show up in the outline of headings.
  const { spacing } = useTheme()
  return (
    <View style={{ gap: spacing.md }}>
      <Muted>{label}</Muted>
      {children}
    </View>
  )
}
