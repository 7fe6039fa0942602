import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { View } from 'react-native'
import { GameTopBar, StartupOverlay, SwipeToSeek, useClassicGame } from '@/components/game'
import { playbackActions, usePlayback } from '@/components/playback'
import { usePlayerSize } from '@/components/player'
import { RhymeVisualizer } from '@/components/rhyme'
import { GameplayScreen } from '@/components/templates'
import { MaxContentWidth, PLAY_FLOW_MAX_WIDTH, useBackgroundEffects, useDesignTokens } from '@/design'
import { useVisualizerLayout } from '@/game'
import { BPMTracker, PlaybackManager } from '@/playback'

/** How many beats lie on either side of the position. */
function seekBounds() {
  const { msPerBeat } = BPMTracker.getState()
  const duration = PlaybackManager.getDurationMs()
  if (!msPerBeat || !duration) return null
  const position = PlaybackManager.getPositionMs()
  return {
    maxForward: Math.max(0, (duration - position) / msPerBeat),
    maxBackward: Math.max(0, position / msPerBeat),
  }
}

const seekByBeats = (beats: number) => void playbackActions.seekByBeats(beats).catch(() => {}) // logged there

/** One game over one beat. */
export function LyrivoPlayScreen() {
  usePlayerSize('classicModeMini')
  const { hideEffects } = useBackgroundEffects()
  useFocusEffect(useCallback(() => hideEffects(), [hideEffects]))
  const isV2 = useDesignTokens().name === 'v2'
  const isPlaying = usePlayback(state => state.isPlaying)
  const { bottomPadding, barHeight, cellHeight, beatsMargin, barMargin } = useVisualizerLayout()
  const { isBallShown, onReady, leave } = useClassicGame()

  return (
    <GameplayScreen topBar={<GameTopBar onBack={leave} />}>
      <MaxContentWidth maxWidth={isV2 ? PLAY_FLOW_MAX_WIDTH : undefined} style={{ flex: 1 }}>
        <SwipeToSeek enabled={!isPlaying} onSeekBeats={seekByBeats} getInitialBounds={seekBounds}>
          <RhymeVisualizer
            {...{ bottomPadding, barHeight, cellHeight, beatsMargin, barMargin, onReady }}
            barsToShow={5}
            showProgress={false}
            showBall={isBallShown}
          />
        </SwipeToSeek>
      </MaxContentWidth>
      <View style={{ position: 'absolute', inset: 0, pointerEvents: 'none' }}>
        <StartupOverlay />
      </View>
    </GameplayScreen>
  )
}
