import { StyleSheet, View } from 'react-native'
import { AppIcon, rgbaOf, ThemedTextV2, useDesignTokens, useMs } from '@/design'
import { CategoryPill } from './CategoryPill'
import { HeroPicture } from './HeroPicture'
import { PhysicalCard } from './PhysicalCard'
import type { FeedItem } from './types'

interface Props {
  item: FeedItem
  onPress?: () => void
  /** On a page that is not seen. */
  isHidden?: boolean
}

export function FeedCardV2({ item, onPress, isHidden }: Props) {
  const ms = useMs()
  const { cta, text } = useDesignTokens()
  const { card, hero, centered, accentButton } = item
  const labelColor = item.categoryColor ?? item.accent ?? cta.accentBright
  const buttonColor = accentButton ? cta.accentBright : text.primary
  const align = centered ? styles.centered : undefined
  return (
    <PhysicalCard onPress={onPress} isHidden={isHidden}>
      {hero && (
        <View style={[styles.thumb, { width: ms(68), height: ms(68), borderRadius: ms(12) }]}>
          <HeroPicture hero={hero} emojiSize={ms(38)} />
        </View>
      )}
      <View style={[styles.column, centered && styles.middle]}>
        {card.label ? <CategoryPill label={card.label} color={labelColor} /> : null}
        {card.eyebrow ? (
          <ThemedTextV2
            weight="bold"
            size="caption"
            numberOfLines={1}
            style={[align, { color: buttonColor }]}
          >
            {card.eyebrow}
          </ThemedTextV2>
        ) : null}
        <ThemedTextV2
          weight="bold"
          size={accentButton ? 'lg' : 'md'}
          numberOfLines={2}
          style={[align, accentButton ? { color: cta.accentLight } : { lineHeight: ms(18) }]}
        >
          {card.title}
        </ThemedTextV2>
        <View
          style={[
            styles.pill,
            {
              borderRadius: ms(8),
              backgroundColor: rgbaOf(buttonColor, 0.14),
              borderColor: rgbaOf(buttonColor, 0.4),
            },
            centered && styles.middlePill,
          ]}
        >
          <ThemedTextV2 weight="bold" size="caption" style={{ color: buttonColor }}>
            {card.ctaLabel}
          </ThemedTextV2>
          <AppIcon name="chevronRight" size={ms(11)} color={buttonColor} />
        </View>
      </View>
    </PhysicalCard>
  )
}

const styles = StyleSheet.create({
  thumb: { overflow: 'hidden' },
  column: { flex: 1, gap: 3, alignItems: 'flex-start' },
  middle: { alignItems: 'center' },
  centered: { textAlign: 'center' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    borderWidth: StyleSheet.hairlineWidth,
    paddingHorizontal: 8,
    paddingVertical: 2,
  },
  middlePill: { alignSelf: 'center' },
})
