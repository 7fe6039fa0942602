/*
 * Holds the parts that the detail tabs share: the scrolling page, a titled section, a pressable
 * word and a row for one fact. They all take their looks from createWordDetailStyles through
 * useThemedStyles, so a change there reaches each of them.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { type Box, Control, ScrollView, ThemedText, useAnchor, useTheme, useThemedStyles } from '@/design'
import { createWordDetailStyles } from './wordDetailStyles'

/** What a detail tab scrolls through. */
export function WordDetails({ children }: { children: ReactNode }) {
  const styles = useThemedStyles(createWordDetailStyles)
  return <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
}

/**
 * The title is announced as a level 3 heading, one below the level 2 heading in the tab bar.
 */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  const styles = useThemedStyles(createWordDetailStyles)
  return (
    <View style={styles.section}>
      <ThemedText
        role="heading"
        aria-level={3}
        variant="muted"
        font="body"
        weight="semibold"
        size="sm"
        style={styles.title}
      >
        {title}
      </ThemedText>
      {children}
    </View>
  )
}

interface WordChipProps {
  word: string
  onPress: (word: string, anchor: Box) => void
}

/**
 * The box is measured at the press, not at layout, so it is right even after the page has
 * scrolled. onPress is called from the measuring callback, which depends on the ref being on the
 * Control.
 */
export function WordChip({ word, onPress }: WordChipProps) {
  const { spacing } = useTheme()
  const styles = useThemedStyles(createWordDetailStyles)
  const { ref, measure } = useAnchor()
  return (
    <Control
      ref={ref}
      gap={{ x: spacing.md, y: spacing.md }}
      onPress={() => measure(anchor => onPress(word, anchor))}
      style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
    >
      <ThemedText verbatim font="body" weight="medium" style={styles.accent}>
        {word}
      </ThemedText>
    </Control>
  )
}

/**
 * The row can't see its neighbours, so the caller must say which one is first.
 */
interface StatRowProps {
  label: string
  value: string | number
  isFirst: boolean
}

/** One fact of a word, in a list of them. */
export function StatRow({ label, value, isFirst }: StatRowProps) {
  // The line is drawn between rows: each one but the first gets the divided style, so a list of
  // three has two lines.
  const styles = useThemedStyles(createWordDetailStyles)
  return (
    <View style={[styles.stat, !isFirst && styles.divided]}>
      <ThemedText variant="muted" font="body">
        {label}
      </ThemedText>
      <ThemedText font="body" weight="semibold" style={styles.value}>
        {value}
      </ThemedText>
    </View>
  )
}
