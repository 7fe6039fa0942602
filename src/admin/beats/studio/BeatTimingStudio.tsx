/*
 * Draws a foldable panel in which a beat is heard while its timing is set. The one useBeatPreview
 * made here is the shared state: the buttons and the transport get it whole, while the timeline,
 * the nudges and the grid depend on its isCurrent, which tells whether the loaded sound is the
 * form's. Detected values go into the form, and the form's tempo and drop go through the preview
 * into the beat clock.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { LiveGrid, liveGridHeight } from '@/components/rhyme'
import { Control, spacing, ThemedText, useMs, useTheme } from '@/design'
import type { BeatForm } from '../useBeatForm'
import { DetectionPanel } from './DetectionPanel'
import { BPM_DETECT_SUPPORTED } from './detectBpm'
import { Nudges } from './Nudges'
import { PreviewButtons } from './PreviewButtons'
import { StudioTimeline } from './StudioTimeline'
import { Transport } from './Transport'
import { useBeatPreview } from './useBeatPreview'

interface BeatTimingStudioProps {
  editor: BeatForm
  artistName?: string
}

/** Plays the form's sound while its tempo, drop and end are typed, until bars and music agree. */
export function BeatTimingStudio({ editor, artistName }: BeatTimingStudioProps) {
  const { colors } = useTheme()
  const [isExpanded, setExpanded] = useState(false)
  // Called outside the fold, so closing the panel unmounts the controls but leaves the sound
  // playing and the beat clock tied to the form.
  const preview = useBeatPreview(editor, artistName)
  const gridHeight = liveGridHeight(BARS, useMs())
  return (
    <View style={[styles.panel, { borderColor: colors.border.primary }]}>
      <Control
        aria-expanded={isExpanded}
        gap={{ x: 0, y: 0 }}
        onPress={() => setExpanded(!isExpanded)}
        style={styles.header}
      >
        <ThemedText font="heading" weight="semibold" size="lg">
          {isExpanded ? '▾' : '▸'}
          {'  '}Tune Beat Timing
        </ThemedText>
        <ThemedText variant="secondary" font="body" size="sm">
          preview · timeline · nudge · watch the grid
        </ThemedText>
      </Control>
      {isExpanded && (
        <View style={styles.body}>
          {BPM_DETECT_SUPPORTED && <DetectionPanel editor={editor} />}
          <PreviewButtons editor={editor} preview={preview} />
          <Transport preview={preview} />
          <StudioTimeline editor={editor} isCurrent={preview.isCurrent} />
          <Nudges disabled={!preview.isCurrent} />
          {preview.isCurrent && (
            <View style={{ height: gridHeight }}>
              <LiveGrid bars={BARS} showBarNumbers />
            </View>
          )}
        </View>
      )}
    </View>
  )
}

/**
 * Sets both the frame's height and the number of bars drawn in it, so the two have to go on
 * sharing it.
 */
const BARS = 2

const styles = StyleSheet.create({
  panel: { borderWidth: 1, borderRadius: 12, marginTop: spacing.md },
  header: { gap: spacing.xs, padding: spacing.xl, minHeight: 48 },
  body: { gap: spacing.xxl, padding: spacing.xl, paddingTop: spacing.xs },
})
