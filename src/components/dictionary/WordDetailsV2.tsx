/*
 * Supplies the scrolling page, the titled section and the pressable word from which detail tabs
 * are put together. Sections are spaced by the page's gap and their contents by the section's own,
 * so children need no outer margins.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PlatformBlockV2 } from '@/components/words'
import { type Box, Control, FadingScroll, spacing, ThemedTextV2, useAnchor, useMs } from '@/design'

/** What a detail tab scrolls through. */
export function WordDetailsV2({ children }: { children: ReactNode }) {
  return (
    <FadingScroll tabIndex={0} contentContainerStyle={styles.page}>
      {children}
    </FadingScroll>
  )
}

/**
 * The title is a level 3 heading to assistive technology. Its capitals come from the style, so the
 * string itself keeps its case.
 */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <ThemedTextV2
        role="heading"
        aria-level={3}
        variant="secondary"
        weight="bold"
        size="caption"
        style={styles.title}
      >
        {title}
      </ThemedTextV2>
      {children}
    </View>
  )
}

interface WordChipProps {
  word: string
  onPress: (word: string, anchor: Box) => void
}

/**
 * A press first measures the chip through the ref, and onPress runs from the measuring callback.
 * The ref must therefore stay on the Control, or there is no box to hand over with the word.
 */
export function WordChip({ word, onPress }: WordChipProps) {
  const ms = useMs()
  const { ref, measure } = useAnchor()
  return (
    <Control
      ref={ref}
      gap={{ x: spacing.md, y: spacing.md }}
      onPress={() => measure(anchor => onPress(word, anchor))}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <PlatformBlockV2 faceStyle={{ paddingHorizontal: ms(14), paddingVertical: ms(8) }}>
        <ThemedTextV2 verbatim variant="onLight" font="display" weight="semibold" size="md">
          {word}
        </ThemedTextV2>
      </PlatformBlockV2>
    </Control>
  )
}

const styles = StyleSheet.create({
  page: { paddingVertical: spacing.xxl, gap: spacing.screenEdge },
  section: { gap: spacing.md },
  title: { letterSpacing: 0.8, textTransform: 'uppercase' },
  pressed: { opacity: 0.85 },
})
