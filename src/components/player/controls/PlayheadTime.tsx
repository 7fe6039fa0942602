import { usePlayback } from '@/components/playback'
import { ThemedText, ThemedTextV2, useDesignTokens } from '@/design'
import { formatTime } from '../trackText'
import { useGrownText } from '../useGrownText'
import { useAnimatedPlayhead } from '../usePlayhead'

const WIDTH = { minWidth: 36, fontVariant: ['tabular-nums' as const] }

/** Draws again on its own, apart from the player around it. */
export const ElapsedTime = () => <Time seconds={useAnimatedPlayhead()} />
export const TotalTime = () => <Time isRight seconds={usePlayback(state => state.durationMs) / 1000} />

function Time({ seconds, isRight = false }: { seconds: number; isRight?: boolean }) {
  const style = [WIDTH, isRight && { textAlign: 'right' as const }]
  const grown = useGrownText()
  return useDesignTokens().name === 'v2' ? (
    <ThemedTextV2 variant="tertiary" weight="semibold" style={[style, grown('caption')]}>
      {formatTime(seconds)}
    </ThemedTextV2>
  ) : (
    <ThemedText variant="secondary" font="body" size="sm" style={style}>
      {formatTime(seconds)}
    </ThemedText>
  )
}
