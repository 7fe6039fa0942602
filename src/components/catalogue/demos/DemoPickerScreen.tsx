/*
 * Fills the picker template with sample choices; the cards have no press handler, so `onExit` is
 * reached only through the template's `onClose`.
 */
import { PickerScreen } from '@/components/templates'
import { ThemedSurface, ThemedText, useTheme } from '@/design'

/**
 * The names are also React keys, so they must differ.
 */
const VIBES = ['Trap', 'Boom Bap', 'Old School', 'Drill', 'Chill']

export function DemoPickerScreen({ onExit }: { onExit: () => void }) {
  const { spacing } = useTheme()
  return (
    <PickerScreen title="Choose your vibe" onClose={onExit}>
      {VIBES.map(vibe => (
        <ThemedSurface key={vibe} style={{ padding: spacing.xl }}>
          <ThemedText role="heading" aria-level={2} font="heading" size="xl">
            {vibe}
          </ThemedText>
        </ThemedSurface>
      ))}
    </PickerScreen>
  )
}
