/*
 * Shows a chip above the list that either reports the progress of the download queue or offers to
 * fetch the beats still missing. A press asks for confirmation with a rough size, and only a yes
 * hands the missing beats to the downloader. With an idle queue and nothing missing it renders
 * nothing, which unmounts the surrounding notice and so reports the freed height.
 */
import { StyleSheet } from 'react-native'
import { useBeatDownloadQueue } from '@/components/downloads'
import { confirmDialog } from '@/components/editor'
import { fetchBeats } from '@/components/playback'
import { type BeatRecord, counted } from '@/core'
import { AppIcon, Control, radii, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import { Notice } from './Notice'
import { useMissingBeats } from './useMissingBeats'

const BEAT_MB = 4

/**
 * Counts in thousands: 200 beats give "about 800 MB", 250 give 1000 and so "about 1.0 GB".
 */
function roughSize(count: number): string {
  const megabytes = count * BEAT_MB
  return megabytes < 1000 ? `about ${megabytes} MB` : `about ${(megabytes / 1000).toFixed(1)} GB`
}

/**
 * The list can be empty here, because the chip can also be pressed while the queue runs and
 * nothing else is missing.
 */
async function offerAll(missing: readonly BeatRecord[]) {
  if (missing.length === 0) return
  const message = `Auto-download ${counted(missing.length, 'beat')}? That is ${roughSize(missing.length)}.`
  const question = { title: 'Auto-Download Beats', message, confirmText: 'Yes', cancelText: 'No' }
  if (await confirmDialog(question)) fetchBeats(missing)
}

interface Props {
  beats: readonly BeatRecord[]
  onGone: (height: number) => void
}

/** Counts what is on its way, or offers to fetch what the list still lacks. */
export function DownloadChip({ beats, onGone }: Props) {
  const { surface, text } = useDesignTokens()
  const missing = useMissingBeats(beats)
  // Beats in flight count as reached: 3 completed and 2 in flight of 10 read "Downloading 5 of
  // 10…".
  const { isActive, completedCount, inFlightCount, totalCount } = useBeatDownloadQueue()
  if (!isActive && missing.length === 0) return null
  return (
    <Notice onGone={onGone}>
      <Control
        onPress={() => void offerAll(missing)}
        style={({ pressed }) => [
          styles.chip,
          { backgroundColor: surface.chipInactive, opacity: pressed ? 0.7 : 1 },
        ]}
      >
        <AppIcon name="download" size={16} color={text.secondary} />
        <ThemedTextV2 variant="secondary" weight="medium" numberOfLines={1} style={styles.text}>
          {isActive
            ? `Downloading ${completedCount + inFlightCount} of ${totalCount}…`
            : `Auto-download ${counted(missing.length, 'available beat')}`}
        </ThemedTextV2>
        <AppIcon name="chevronRight" size={14} color={text.tertiary} />
      </Control>
    </Notice>
  )
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    marginHorizontal: spacing.screenEdge,
    paddingHorizontal: 14,
    borderRadius: radii.button,
  },
  text: { flex: 1 },
})
