import { useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { asSurface, Control, Pager, rgbaOf, useDesignTokens, useMs, useResponsiveLayout } from '@/design'
import type { StatsSnapshot } from '@/game'
import { openAddress } from '@/platform/links'
import { FeedCardV2 } from './FeedCardV2'
import { CARD_SHARE } from './PhysicalCard'
import type { FeedItem } from './types'
import { useCarousel } from './useCarousel'
import { onItemOpened, useHomeFeed } from './useHomeFeed'
import { useOpenRoute } from './useOpenRoute'

/** In narrow windows a card reaches nearly from edge to edge. */
const NARROWEST_CARD = 260
const EDGE = 8

interface Props {
  streakState: StatsSnapshot | null
  /** The card that is open in full. The page holds it, since the cards go when a phone is turned. */
  opened: FeedItem | null
  onOpen: (item: FeedItem) => void
}

/** The news of the home screen, one card a page. Takes no room while there is none. */
export function HomeFeedCarouselV2({ streakState, opened, onOpen }: Props) {
  const { items } = useHomeFeed({ streakState })
  const openRoute = useOpenRoute()
  const { width: windowWidth, isOnItsSide } = useResponsiveLayout()
  // Upright it is as wide as the window. Drawn only once it was measured, it would push the logo up.
  const [width, setWidth] = useState(isOnItsSide ? 0 : windowWidth)

  const press = (item: FeedItem) => {
    const { action } = item
    if (action.kind === 'navigate') {
      void onItemOpened(item)
      openRoute(action.target, action.params)
    } else if (action.kind === 'url' && action.url) {
      void onItemOpened(item)
      void openAddress(action.url)
    } else onOpen(item)
  }

  // Also while there are no cards, so that they come at their full height. A covered screen has no width.
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    if (nativeEvent.layout.width > 0) setWidth(nativeEvent.layout.width)
  }
  return (
    <View onLayout={measure}>
      {items.length > 0 && width > 0 && (
        <Band items={items} width={width} isResting={opened !== null} onPress={press} />
      )}
    </View>
  )
}

interface BandProps {
  items: readonly FeedItem[]
  width: number
  isResting: boolean
  onPress: (item: FeedItem) => void
}

function Band({ items, width, isResting, onPress }: BandProps) {
  const ms = useMs()
  const { area, pager, index, page, isLooping, goTo, pause, touch, onRest } = useCarousel({
    ids: items.map(({ id }) => id),
    isResting,
  })
  const cards = items.map(item => ({ key: item.id, item }))
  const shown = isLooping
    ? [
        ...items.slice(-1).map(item => ({ key: `__loop_head_${item.id}`, item })),
        ...cards,
        ...items.slice(0, 1).map(item => ({ key: `__loop_tail_${item.id}`, item })),
      ]
    : cards
  const slot = Math.max(0, width - 2 * ms(32), Math.min(width - 2 * EDGE, NARROWEST_CARD) / CARD_SHARE)
  const press = (item: FeedItem) => {
    pause()
    onPress(item)
  }
  return (
    <View ref={area} role="region" aria-label="News" onTouchStart={touch}>
      <Pager
        ref={pager}
        width={width}
        page={page}
        onRest={onRest}
        pages={shown.map(({ key, item }, at) => ({
          key,
          content: (
            <View style={[styles.slot, { width: slot, paddingBottom: ms(20) }]}>
              <FeedCardV2 item={item} onPress={() => press(item)} isHidden={at !== page} />
            </View>
          ),
        }))}
      />
      {isLooping && (
        <Dots
          count={items.length}
          width={width}
          current={index}
          onPress={card => {
            pause()
            goTo(card)
          }}
        />
      )}
    </View>
  )
}

/** Nothing stands beside the first dot and the last. */
const OUTSIDE = 48

interface DotsProps {
  count: number
  width: number
  current: number
  onPress: (index: number) => void
}

function Dots({ count, width, current, onPress }: DotsProps) {
  const ms = useMs()
  const { cta, text } = useDesignTokens()
  const size = ms(6)
  const gap = ms(10)
  const most = Math.max(1, Math.floor((width - 2 * OUTSIDE) / (size + gap)))
  const first = Math.max(0, Math.min(current - Math.floor(most / 2), count - most))
  return (
    <View style={[styles.dots, { gap }]}>
      {Array.from({ length: Math.min(count, most) }, (_, place) => first + place).map((index, place, all) => (
        <Control
          {...asSurface}
          key={index}
          label={`Card ${index + 1} of ${count}`}
          aria-current={index === current}
          gap={{ left: place === 0 ? OUTSIDE : gap, right: place === all.length - 1 ? OUTSIDE : gap }}
          onPress={() => onPress(index)}
          style={{
            width: size,
            height: size,
            borderRadius: size / 2,
            backgroundColor: index === current ? cta.accentBright : rgbaOf(text.primary, 0.3),
          }}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // Room for the card's shadow, which the pager would cut off.
  slot: { paddingTop: 6 },
  // Room for the touch boxes, over which the player would lie.
  dots: { flexDirection: 'row', justifyContent: 'center', marginBottom: 22 },
})
