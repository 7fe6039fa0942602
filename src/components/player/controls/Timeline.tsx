import { StyleSheet, View } from 'react-native'
import { playbackActions, usePlayback } from '@/components/playback'
import { unawaited } from '@/core'
import { asSurface, useDesignTokens, useTheme, V2Gradient } from '@/design'
import { useExcludedZones } from '../useExcludedZones'
import { usePlayerProgress } from '../usePlayhead'
import { BAR_HEIGHT, SeekBar } from './SeekBar'

const THUMB = 12
const DOT = 6

const WHOLE_BEAT = { introEndPercent: 0, durationStartPercent: 100 }

interface TimelineProps {
  /** Without them a tap may seek into what playback leaves out. */
  showExcludedZones?: boolean
  showLoopbackDots?: boolean
  height?: number
}

/** How far the beat has come, what of it is left out and where it loops. A tap or a drag seeks. */
export function Timeline({
  showExcludedZones = true,
  showLoopbackDots = true,
  height = BAR_HEIGHT,
}: TimelineProps) {
  const { cta, grid, text, ...tokens } = useDesignTokens()
  const { colors } = useTheme()
  const isV2 = tokens.name === 'v2'
  const progress = usePlayerProgress()
  const zones = useExcludedZones()
  const { introEndPercent, durationStartPercent } = showExcludedZones ? zones : WHOLE_BEAT
  const durationMs = usePlayback(state => state.durationMs)
  const beatId = usePlayback(state => state.currentTrack?.beatId)

  // Playback leaves out what lies around this part, so nobody can seek there.
  const [first, last] = [introEndPercent / 100, durationStartPercent / 100]
  const seekTo = (share: number) => {
    if (share >= first && share <= last) unawaited(playbackActions.seekMs(share * durationMs))
  }

  const zone = { backgroundColor: isV2 ? grid.cellEmptyBorder : colors.border.primary }
  const part = [styles.part, { height, borderRadius: height / 2 }]
  return (
    <SeekBar
      beatId={beatId}
      progress={progress}
      first={first}
      last={last}
      durationMs={durationMs}
      height={height}
      onSeek={seekTo}
    >
      {shown => {
        const width = `${100 * shown}%` as const
        return (
          <>
            <View
              style={[
                part,
                { width: '100%', backgroundColor: isV2 ? grid.cellEmptyBackground : colors.text.muted },
              ]}
            />
            {isV2 ? (
              <V2Gradient css={cta.progressGradient} style={[part, { width }]} />
            ) : (
              <View style={[part, { width, backgroundColor: colors.status.success }]} />
            )}
            {introEndPercent > 0 && <View style={[part, zone, { width: `${introEndPercent}%` }]} />}
            {durationStartPercent < 100 && (
              <View style={[part, zone, { left: `${durationStartPercent}%`, right: 0 }]} />
            )}
            {isV2 && (
              <View {...asSurface} style={[styles.thumb, { left: width, backgroundColor: text.primary }]} />
            )}
            {showLoopbackDots && <LoopMarks color={isV2 ? cta.accentBright : colors.brand.cta} />}
          </>
        )
      }}
    </SeekBar>
  )
}

/** Where the armed loopback lands, and where it jumps. */
function LoopMarks({ color }: { color: string }) {
  const durationMs = usePlayback(state => state.durationMs)
  const isOn = usePlayback(state => state.loopbackEnabled)
  const pointMs = usePlayback(state => state.loopbackPointMs)
  const destinationMs = usePlayback(state => state.loopbackDestinationMs)
  if (!isOn || pointMs === null || durationMs <= 0) return null
  return [destinationMs ?? 0, pointMs].map((ms, index) => (
    <View
      key={index === 0 ? 'destination' : 'point'}
      style={[styles.dot, { left: `${(100 * ms) / durationMs}%`, backgroundColor: color }]}
    />
  ))
}

const styles = StyleSheet.create({
  part: { position: 'absolute', top: 0, left: 0 },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.35)',
  },
  dot: {
    position: 'absolute',
    width: DOT,
    height: DOT,
    marginLeft: -DOT / 2,
    borderRadius: DOT / 2,
  },
})
