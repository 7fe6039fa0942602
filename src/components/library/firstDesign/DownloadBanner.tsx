/*
 * Offers to download the beats of the list that are missing, and shows the progress once a
 * download runs. The offer counts the beats passed in, while the progress comes from the shared
 * queue, so it also covers downloads begun elsewhere.
 */
import { StyleSheet, View } from 'react-native'
import { useBeatDownloadQueue } from '@/components/downloads'
import { beginChoice, fetchBeats } from '@/components/playback'
import type { BeatRecord } from '@/core'
import { Control, ThemedText, useTheme } from '@/design'
import { BeatDownloadQueueManager } from '@/playback'
import { useMissingBeats } from '../useMissingBeats'

/** Fetches everything that the list shows, at once. Closing it drops what still waits. */
export function DownloadBanner({ beats, onClose }: { beats: readonly BeatRecord[]; onClose: () => void }) {
  const { colors, spacing, borderRadius } = useTheme()
  const missing = useMissingBeats(beats)
  // Beats in flight count as reached: with 3 done and 2 in flight of 10 it reads "Downloading 5 of
  // 10...".
  const { isActive, completedCount, inFlightCount, totalCount } = useBeatDownloadQueue()
  // A running queue keeps the banner up even when nothing in this list is missing. The return
  // comes after the hooks, whose order must stay the same.
  if (!isActive && missing.length === 0) return null
  const close = () => {
    beginChoice() // a beat that waits there is not wanted any more
    // Clears the whole queue, not just the beats of this list.
    BeatDownloadQueueManager.clear()
    onClose()
  }
  return (
    <View
      style={[
        styles.banner,
        { gap: spacing.lg, borderRadius: borderRadius.lg, backgroundColor: colors.chrome.navBarBackground },
      ]}
    >
      <Control gap={{ x: spacing.lg }} onPress={() => fetchBeats(missing)} style={styles.text}>
        <ThemedText font="body" weight="semibold" size="md">
          {isActive
            ? `Downloading ${completedCount + inFlightCount} of ${totalCount}...`
            : `Download all beats on this page? (${missing.length} available)`}
        </ThemedText>
      </Control>
      <Control label="Stop downloading" gap={{ left: spacing.lg }} onPress={close}>
        <ThemedText size="lg">✕</ThemedText>
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', height: 46, paddingHorizontal: 16 },
  text: { flexShrink: 1 },
})
