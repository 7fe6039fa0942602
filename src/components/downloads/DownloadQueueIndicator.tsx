import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type NavigationRef, type RouteName, SpokenNews, ThemedTextV2, useMs, useRouteName } from '@/design'
import { useBeatDownloadQueue } from './useBeatDownloadQueue'

/** Above the player, the sidebar and every popup. */
const LEVEL = 1000
/** Nothing disturbs the start, and the library counts for itself. */
const ROUTES_WITHOUT: ReadonlySet<RouteName> = new Set(['Splash', 'Onboarding', 'BeatLibrary'])
/** These have buttons in the same corner. */
const ROUTES_WITH_BAR: ReadonlySet<RouteName> = new Set(['HomeMenu', 'PlayMenu', 'Queue'])
const BAR_HEIGHT = 52

/** Counts the beats that are being fetched, on every screen but those of the start. Screen readers hear of it once. */
export function DownloadQueueIndicator({ navigationRef }: { navigationRef: NavigationRef }) {
  const ms = useMs()
  const { isActive, completedCount, inFlightCount, totalCount } = useBeatDownloadQueue()
  const route = useRouteName(navigationRef)
  const { top, right } = useSafeAreaInsets()
  const [news, setNews] = useState('')

  const isShown = isActive && route !== undefined && !ROUTES_WITHOUT.has(route)
  const barHeight = route && ROUTES_WITH_BAR.has(route) ? BAR_HEIGHT : 0
  const done = completedCount + inFlightCount
  const label = `Downloading ${done} of ${totalCount} beats.`
  if (isShown && news === '') setNews(label)
  if (!isActive && news !== '') setNews('')
  return (
    <>
      <SpokenNews>{news}</SpokenNews>
      {isShown && (
        <View
          accessible
          role="img"
          aria-label={label}
          style={[styles.pill, { top: top + barHeight + ms(8), right: right + ms(12) }]}
        >
          <ThemedTextV2 aria-hidden style={[styles.text, { fontSize: ms(12) }]}>
            {`↓ ${done}/${totalCount}`}
          </ThemedTextV2>
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    zIndex: LEVEL,
    elevation: LEVEL,
    pointerEvents: 'none',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  text: { color: '#FFFFFF' },
})
