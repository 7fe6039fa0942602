import type { ReactNode } from 'react'
import { View } from 'react-native'
import { spacing, ThemedTextV2 } from '@/design'

/** One group of the catalogue of controls. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={{ gap: spacing.xl, paddingBottom: spacing.screenEdge }}>
      <ThemedTextV2 role="heading" aria-level={2} variant="tertiary" font="display" size="md">
        {title}
      </ThemedTextV2>
      {children}
    </View>
  )
}
