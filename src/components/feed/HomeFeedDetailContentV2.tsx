import { StyleSheet, View } from 'react-native'
import { GemButton, GemText, radii, rgbaOf, ScrollView, ThemedTextV2, useDesignTokens, useMs } from '@/design'
import { CategoryPill } from './CategoryPill'
import { HeroPicture } from './HeroPicture'
import { type DetailParts, READING_PARTS } from './readingParts'
import type { FeedItem } from './types'

interface Props {
  item: FeedItem
  /** The picture stands beside the label instead of above the title. */
  heroRow: boolean
  heroH?: number
  onCtaPress: () => void
  parts?: DetailParts
}

export function HomeFeedDetailContentV2(props: Props) {
  const ms = useMs()
  const {
    item,
    heroRow,
    heroH = ms(200),
    onCtaPress,
    parts: { Target, Line, Body, Rows } = READING_PARTS,
  } = props
  const { cta, text } = useDesignTokens()
  const { detail, hero, card, action } = item
  const line = { borderColor: rgbaOf(text.primary, 0.12) }
  const picture = (
    <View style={heroRow && styles.half}>
      <Target field="hero" style={[styles.hero, { height: heroH }]}>
        <HeroPicture hero={hero} emojiSize={Math.round(heroH / 2)} />
      </Target>
      {!heroRow && <View style={styles.corner}>{pill()}</View>}
    </View>
  )

  function pill() {
    const color = item.categoryColor ?? item.accent ?? cta.accentBright
    return card.label ? (
      <Target field="category" style={styles.pill}>
        <CategoryPill label={card.label} color={color} />
      </Target>
    ) : null
  }

  const meta = detail?.metaLine ? (
    <ThemedTextV2 variant="secondary" font="display" weight="medium" style={styles.meta}>
      {detail.metaLine}
    </ThemedTextV2>
  ) : null

  return (
    <View style={styles.fill}>
      <ScrollView
        style={styles.fill}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.column, { paddingBottom: ms(24) }]}
      >
        {heroRow ? (
          <View style={styles.row}>
            {picture}
            <View style={styles.besides}>
              {pill()}
              {meta}
            </View>
          </View>
        ) : (
          picture
        )}
        <Line
          field="title"
          value={detail?.title ?? ''}
          role="heading"
          aria-level={2}
          font="display"
          weight="bold"
          size="xl"
        />
        {!heroRow && meta}
        <View style={[styles.divider, line]} />
        <Line field="subtitle" value={detail?.subtitle ?? ''} font="display" weight="semibold" size="lg" />
        <Body value={detail?.body ?? ''} />
        <Rows rows={detail?.dataRows} />
      </ScrollView>
      <View style={[styles.bar, line, { paddingBottom: ms(24) }]}>
        <GemButton glow={false} onPress={onCtaPress} gemStyle={styles.button}>
          <GemText size="lg">{(action.kind === 'sheet' && action.sheetCta?.label) || 'Got it'}</GemText>
        </GemButton>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { paddingHorizontal: 16, paddingTop: 40, gap: 12 },
  row: { flexDirection: 'row', gap: 16 },
  besides: { flex: 1, justifyContent: 'center', gap: 6 },
  hero: { borderRadius: radii.surface, overflow: 'hidden' },
  half: { width: '50%' },
  pill: { alignSelf: 'flex-start' },
  corner: { position: 'absolute', top: 12, left: 12 },
  meta: { letterSpacing: 0.3 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  bar: { borderTopWidth: StyleSheet.hairlineWidth, paddingHorizontal: 16, paddingTop: 10 },
  button: { paddingVertical: 14 },
})
