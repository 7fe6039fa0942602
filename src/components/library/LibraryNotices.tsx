/*
 * Tells the player about the state of the catalogue above the list: a loading message, or banners
 * for offline use and for having nothing but the built-in beats. Loading replaces the banners;
 * otherwise both banners may show at once. Each banner sits in a notice that reports its height
 * when it goes, whereas the loading message reports none.
 */
import { useMemo } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { usePlayback } from '@/components/playback'
import { Message, rgbaOf, spacing, ThemedTextV2, useDesignTokens, useStore } from '@/design'
import { HAS_MORE_BEATS } from '@/platform/build'
import { BeatDownloadQueueManager, BeatDownloads, BUNDLED_BEAT_IDS } from '@/playback'
import { Notice } from './Notice'

interface Props {
  isLoading: boolean
  isOffline: boolean
  isSearching: boolean
  /** Beats may still be lined up. */
  isAsking: boolean
  onGone: (height: number) => void
}

/**
 * Entries that are false count as not downloaded, so { x: false } passes. An empty record passes
 * too, since every() is true of no keys.
 */
const onlyBuiltIn = (downloaded: Readonly<Record<string, boolean>>) =>
  Object.keys(downloaded).every(beatId => !downloaded[beatId] || BUNDLED_BEAT_IDS.includes(beatId))

/** What a player should know of the list below. */
export function LibraryNotices({ isLoading, isOffline, isSearching, isAsking, onGone }: Props) {
  const { text } = useDesignTokens()
  const downloaded = usePlayback(state => state.downloadedBeats)
  const areComing = useStore(BeatDownloadQueueManager, BeatDownloads.areComing)
  // Goes through the whole record, so it is repeated only when the store hands out a new one. It
  // has to stay above the early return for loading, as hooks must run in the same order on each
  // render.
  const hasBuiltInAlone = useMemo(() => onlyBuiltIn(downloaded), [downloaded])
  if (isLoading) {
    return (
      <Message role="status" style={styles.loading}>
        <ActivityIndicator size="large" color={text.accent} aria-label="Loading" />
        <ThemedTextV2 variant="secondary">Loading beats…</ThemedTextV2>
      </Message>
    )
  }
  return (
    <>
      {isOffline && <Banner onGone={onGone}>Using offline catalog</Banner>}
      {hasBuiltInAlone && HAS_MORE_BEATS && !isAsking && !areComing && !isSearching && (
        <Banner onGone={onGone}>Connect to the internet to download more beats</Banner>
      )}
    </>
  )
}

function Banner({ children, onGone }: { children: string; onGone: Props['onGone'] }) {
  const { status } = useDesignTokens()
  return (
    <Notice onGone={onGone}>
      <Message role="status" style={[styles.banner, { backgroundColor: rgbaOf(status.warning, 0.4) }]}>
        <ThemedTextV2 weight="semibold">{children}</ThemedTextV2>
      </Message>
    </Notice>
  )
}

const styles = StyleSheet.create({
  loading: { alignItems: 'center', gap: spacing.md, paddingVertical: spacing.xxl },
  banner: {
    alignItems: 'center',
    marginHorizontal: spacing.screenEdge,
    padding: spacing.md,
    borderRadius: 10,
  },
})
