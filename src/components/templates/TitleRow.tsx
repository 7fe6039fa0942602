/*
 * Draws a title with an optional node at its right end. It pads for the top inset itself, so a
 * screen that uses it must not add that inset again.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ThemedText, useTheme } from '@/design'

interface Props {
  title?: string
  size: 'xl' | '3xl'
  weight: 'semibold' | 'bold'
  trailing?: ReactNode
}

/** The top of a screen that has no way back. */
export function TitleRow({ title, size, weight, trailing }: Props) {
  const { spacing } = useTheme()
  const { top } = useSafeAreaInsets()
  // The stretching view stays even without a title, because it is what pushes the trailing node to
  // the right edge.
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        paddingTop: top + spacing.sm,
        paddingBottom: spacing.md,
        paddingHorizontal: spacing['2xl'],
        gap: spacing.md,
      }}
    >
      <View style={{ flex: 1 }}>
        {title ? (
          <ThemedText role="heading" aria-level={1} font="heading" weight={weight} size={size}>
            {title}
          </ThemedText>
        ) : null}
      </View>
      {trailing}
    </View>
  )
}
