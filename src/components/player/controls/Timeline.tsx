import { useRef } from 'react'
import { type GestureResponderEvent, Platform, Pressable, StyleSheet, View } from 'react-native'
import { playbackActions, usePlayback } from '@/components/playback'
import { useDesignTokens, useTheme, V2Gradient } from '@/design'
import { formatTime } from '../trackText'
import { type ExcludedZones, useExcludedZones } from '../useExcludedZones'
import { usePlayerProgress } from '../usePlayhead'

const BAR_HEIGHT = 4
const THUMB = 12
const DOT = 6
const KEY_STEPS_MS: Record<string, number> = { ArrowLeft: -5000, ArrowRight: 5000 }

const ignore = () => {} // logged by the player

/** Playback leaves these stretches out, so nobody can seek into them. */
const isExcluded = (share: number, { introEndPercent, durationStartPercent }: ExcludedZones) =>
  100 * share < introEndPercent || (durationStartPercent < 100 && 100 * share > durationStartPercent)

/** How far the beat has come, what of it is left out and where it loops. A tap seeks. */
export function Timeline() {
  const { cta, grid, text, ...tokens } = useDesignTokens()
  const { colors } = useTheme()
  const isV2 = tokens.name === 'v2'
  const bar = useRef<View>(null)
  const progress = usePlayerProgress()
  const zones = useExcludedZones()
  const durationMs = usePlayback(state => state.durationMs)

  const seekTo = (share: number) => {
    if (!isExcluded(share, zones)) void playbackActions.seekMs(share * durationMs).catch(ignore)
  }
  const press = ({ nativeEvent }: GestureResponderEvent) =>
    bar.current?.measureInWindow((x, _, width) => {
      if (width > 0) seekTo(Math.min(1, Math.max(0, (nativeEvent.pageX - x) / width)))
    })
  const step = (ms: number) => {
    if (durationMs > 0) seekTo(Math.min(1, Math.max(0, progress + ms / durationMs)))
  }

  const zone = { backgroundColor: isV2 ? grid.cellEmptyBorder : colors.border.primary }
  const { introEndPercent, durationStartPercent } = zones
  const width = `${100 * progress}%` as const
  return (
    <Pressable
      role="slider"
      aria-label="Position in the beat"
      aria-valuemin={0}
      aria-valuemax={Math.round(durationMs / 1000)}
      aria-valuenow={Math.round((progress * durationMs) / 1000)}
      aria-valuetext={formatTime((progress * durationMs) / 1000)}
      onPress={press}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={event => step(event.nativeEvent.actionName === 'increment' ? 5000 : -5000)}
      {...(Platform.OS === 'web' && {
        onKeyDown: (event: KeyboardEvent) => {
          const ms = KEY_STEPS_MS[event.key]
          if (!ms) return
          event.preventDefault()
          step(ms)
        },
      })}
      style={styles.touch}
    >
      <View ref={bar} style={styles.bar}>
        <View
          style={[styles.fill, { backgroundColor: isV2 ? grid.cellEmptyBackground : colors.text.muted }]}
        />
        {isV2 ? (
          <V2Gradient css={cta.progressGradient} style={[styles.part, { width }]} />
        ) : (
          <View style={[styles.part, { width, backgroundColor: colors.status.success }]} />
        )}
        {introEndPercent > 0 && <View style={[styles.part, zone, { width: `${introEndPercent}%` }]} />}
        {durationStartPercent < 100 && (
          <View style={[styles.part, zone, { left: `${durationStartPercent}%`, right: 0 }]} />
        )}
        {isV2 && <View style={[styles.thumb, { left: width, backgroundColor: text.primary }]} />}
        <LoopMarks color={isV2 ? cta.accentBright : colors.brand.cta} />
      </View>
    </Pressable>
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
  touch: { height: 32, marginVertical: -10, justifyContent: 'center' },
  bar: { height: BAR_HEIGHT },
  fill: { ...StyleSheet.absoluteFill, borderRadius: BAR_HEIGHT / 2 },
  part: { position: 'absolute', top: 0, left: 0, height: BAR_HEIGHT, borderRadius: BAR_HEIGHT / 2 },
  thumb: {
    position: 'absolute',
    top: (BAR_HEIGHT - THUMB) / 2,
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.35)',
  },
  dot: {
    position: 'absolute',
    top: (BAR_HEIGHT - DOT) / 2,
    width: DOT,
    height: DOT,
    marginLeft: -DOT / 2,
    borderRadius: DOT / 2,
  },
})
