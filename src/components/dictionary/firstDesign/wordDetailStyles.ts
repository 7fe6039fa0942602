import type { Theme } from '@/design'

/** What the detail tabs and their parts share. */
export const createWordDetailStyles = ({ borderRadius, borderWidth, colors, spacing }: Theme) =>
  ({
    page: { padding: spacing.xl, gap: spacing['3xl'] },
    section: { gap: spacing.md },
    title: { textTransform: 'uppercase', letterSpacing: 1 },
    words: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.md },
    chip: {
      paddingHorizontal: spacing.lg,
      paddingVertical: spacing.md,
      borderRadius: borderRadius.pill,
      backgroundColor: colors.background.surfaceElevated,
    },
    pressed: { backgroundColor: colors.background.surface },
    accent: { color: colors.brand.cta },
    stats: { paddingHorizontal: spacing.xl },
    stat: { flexDirection: 'row', gap: spacing.xl, paddingVertical: spacing.lg },
    divided: { borderTopWidth: borderWidth.thin, borderTopColor: colors.border.primary },
    value: { flex: 1, textAlign: 'right' },
    facts: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.lg },
    spelled: { gap: spacing.sm },
    phonemes: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
    phoneme: {
      paddingHorizontal: spacing.md,
      paddingVertical: spacing.sm,
      borderRadius: borderRadius.sm,
      backgroundColor: colors.background.surfaceElevated,
    },
    rhyming: { backgroundColor: colors.interactive.buttonCta, color: colors.interactive.buttonCtaText },
    label: { textTransform: 'capitalize' },
    senses: { flexDirection: 'row', gap: spacing.md },
    sense: { flex: 1 },
  }) as const
