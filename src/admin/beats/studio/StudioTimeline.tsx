/*
 * Turns the player's position and the form's drop and end into shares of the sound's length, and a
 * touched share back into a position to seek to. The length is the shared measure: while it is 0,
 * the bar is empty, the marks are gone and seeking does nothing.
 */
import { StyleSheet, View } from 'react-native'
import { playbackActions, usePlayback, usePlaybackPosition } from '@/components/playback'
import { BAR_HEIGHT, SeekBar } from '@/components/player'
import { unawaited } from '@/core'
import { asColored, useStore, useTheme } from '@/design'
import type { BeatForm } from '../useBeatForm'

/** The beat from side to side, with its drop and its end. A tap or a drag seeks. */
export function StudioTimeline({ editor, isCurrent }: { editor: BeatForm; isCurrent: boolean }) {
  const { border, interactive, status } = useTheme().colors
  const { positionMs } = usePlaybackPosition()
  const loadedMs = usePlayback(state => state.durationMs)
  // Another track may be loaded, and its length would put the form's marks in the wrong places and
  // let a drag move that track. Zero turns off all three uses at once.
  const durationMs = isCurrent ? loadedMs : 0
  const dropMs = useStore(editor, ({ draft }) => draft.beatDropMs)
  const endMs = useStore(editor, ({ draft }) => draft.beatEndMs)
  // Capped at 1 in case the position runs past the reported length.
  const progress = durationMs > 0 ? Math.min(1, positionMs / durationMs) : 0

  const seek = (share: number) => {
    if (durationMs > 0) unawaited(playbackActions.seekMs(share * durationMs))
  }
  // A mark is drawn only if it is set and lies within the sound. A drop at 45000 ms in a sound of
  // 180000 ms stands at 25%.
  const marks = [
    { name: 'drop', ms: dropMs, color: interactive.buttonCta },
    { name: 'end', ms: endMs, color: status.error },
  ]
  return (
    <SeekBar progress={progress} durationMs={durationMs} onSeek={seek}>
      {shown => (
        <>
          <View style={[styles.line, { width: '100%', backgroundColor: border.primary }]} />
          <View
            {...asColored}
            style={[styles.line, { width: `${100 * shown}%`, backgroundColor: status.success }]}
          />
          {marks.map(({ name, ms, color }) =>
            ms !== null && ms <= durationMs && durationMs > 0 ? (
              <View
                {...asColored}
                key={name}
                style={[styles.mark, { left: `${(100 * ms) / durationMs}%`, backgroundColor: color }]}
              />
            ) : null,
          )}
        </>
      )}
    </SeekBar>
  )
}

/**
 * The styles below need it at load time. Half of it is taken off the left so that the middle of
 * the dot, not its edge, marks the moment.
 */
const MARK = 12

const styles = StyleSheet.create({
  line: { position: 'absolute', height: BAR_HEIGHT, borderRadius: BAR_HEIGHT / 2 },
  mark: {
    position: 'absolute',
    top: (BAR_HEIGHT - MARK) / 2,
    width: MARK,
    height: MARK,
    marginLeft: -MARK / 2,
    borderRadius: MARK / 2,
  },
})
