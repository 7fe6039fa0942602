/*
 * Draws one rhyme as a pressable row: the word on a block, a tinted pill naming the match quality
 * and, unless the layout is narrow, the syllable count. A press goes through anchorOf, which hands
 * over the row's box, and then the word and that box go to onWordPress together. Without that
 * callback the row is disabled but looks the same.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { anchorOf, PlatformBlockV2 } from '@/components/words'
import {
  type Box,
  Control,
  type Ms,
  rgbaOf,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  useResponsiveLayout,
} from '@/design'
import type { RhymeMatch, RhymeType } from '@/words'

interface Props {
  match: RhymeMatch
  onWordPress?: (word: string, anchor: Box) => void
}

const QUALITY: Record<RhymeType, string> = { perfect: 'Perfect', near: 'Near' }

/**
 * The word block's face of ms(32), ms(4) more, and spacing.md above and below. Only the first two
 * terms scale: with a spacing.md of 12 and an ms that doubles, this gives 64 + 8 + 24 = 96. The
 * row takes its height from here, so a list that has to know heights beforehand should call this
 * too.
 */
export const rowHeight = (ms: Ms) => ms(32) + ms(4) + 2 * spacing.md

/** One rhyme of the results. */
export const RhymeRowV2 = memo(function RhymeRowV2({ match, onWordPress }: Props) {
  const ms = useMs()
  const { cta, rhyme, surface } = useDesignTokens()
  const { isNarrow } = useResponsiveLayout()
  const { word, type, syllableCount } = match
  // One colour serves the pill's text, its fill at 0.16 opacity and its border at 0.5.
  const color = type === 'perfect' ? rhyme.green.block : cta.accentBright
  return (
    <Control
      gap={{ x: 0, y: 0 }}
      disabled={!onWordPress}
      onPress={event => anchorOf(event, anchor => onWordPress?.(word, anchor))}
      style={({ pressed }) => [
        styles.row,
        { height: rowHeight(ms), borderBottomColor: surface.cardBorder },
        pressed && styles.pressed,
      ]}
    >
      <PlatformBlockV2 style={styles.word} faceStyle={{ height: ms(32), paddingHorizontal: ms(14) }}>
        <ThemedTextV2 verbatim variant="onLight" font="display" weight="semibold" size="md" numberOfLines={1}>
          {word}
        </ThemedTextV2>
      </PlatformBlockV2>
      <ThemedTextV2
        weight="bold"
        size="caption"
        style={[
          styles.pill,
          { color, backgroundColor: rgbaOf(color, 0.16), borderColor: rgbaOf(color, 0.5) },
        ]}
      >
        {QUALITY[type]}
      </ThemedTextV2>
      {!isNarrow && (
        <ThemedTextV2 variant="secondary" size="body" style={[styles.syllables, { minWidth: ms(38) }]}>
          {`${syllableCount} syl`}
        </ThemedTextV2>
      )}
    </Control>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  pressed: { opacity: 0.7 },
  word: { marginRight: 'auto', flexShrink: 1 },
  pill: { borderWidth: 1, borderRadius: 10, paddingHorizontal: 8, paddingVertical: 2 },
  syllables: { textAlign: 'right' },
})
