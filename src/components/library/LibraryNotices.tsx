import { useMemo } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { rgbaOf, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import { BUNDLED_BEAT_IDS } from '@/playback'

interface Props {
  isLoading: boolean
  isOffline: boolean
  isSearching: boolean
}

const onlyBuiltIn = (downloaded: Readonly<Record<string, boolean>>) =>
  Object.keys(downloaded).every(beatId => !downloaded[beatId] || BUNDLED_BEAT_IDS.includes(beatId))

/** What a player should know of the list below. */
export function LibraryNotices({ isLoading, isOffline, isSearching }: Props) {
  const { text } = useDesignTokens()
  const downloaded = usePlayback(state => state.downloadedBeats)
  const hasBuiltInAlone = useMemo(() => onlyBuiltIn(downloaded), [downloaded])
  if (isLoading) {
    return (
      <View role="status" style={styles.loading}>
        <ActivityIndicator size="large" color={text.accent} aria-label="Loading" />
        <ThemedTextV2 variant="secondary">Loading beats…</ThemedTextV2>
      </View>
    )
  }
  return (
    <>
      {isOffline && <Banner>Using offline catalog</Banner>}
      {hasBuiltInAlone && !isSearching && <Banner>Connect to the internet to download more beats</Banner>}
    </>
  )
}

function Banner({ children }: { children: string }) {
  const { status } = useDesignTokens()
  return (
    <View role="status" style={[styles.banner, { backgroundColor: rgbaOf(status.warning, 0.16) }]}>
      <ThemedTextV2 weight="semibold" style={{ color: status.warning }}>
        {children}
      </ThemedTextV2>
    </View>
  )
}

const styles = StyleSheet.create({
  loading: { alignItems: 'center', gap: spacing.md, paddingVertical: spacing.xxl },
  banner: {
    alignItems: 'center',
    marginHorizontal: spacing.screenEdge,
    marginBottom: spacing.md,
    padding: spacing.md,
    borderRadius: 10,
  },
})
