/*
 * Lays out a running game: a top bar that leaves it, the grid, and above that a layer of overlays
 * that lets touches through. Whether the beat plays decides what the player can do. While it
 * rests, the grid takes drags, asks for its bounds as a drag begins, and seeks through the
 * playback actions. The overlay for the next beat needs both a change under way and a beat at
 * rest.
 */
import { View } from 'react-native'
import { playbackActions, usePlayback } from '@/components/playback'
import { GameplayScreen } from '@/components/templates'
import { unawaited } from '@/core'
import { MaxContentWidth, usePlayerSize } from '@/design'
import { BPMTracker, PlaybackManager } from '@/playback'
import { GameGrid } from './GameGrid'
import { GameTopBar } from './GameTopBar'
import { NextBeatOverlay, StartupOverlay } from './StartupOverlay'
import type { BeatGame } from './useBeatGame'

/** How many beats lie on either side of the position. */
function seekBounds() {
  const { msPerBeat } = BPMTracker.getState()
  const duration = PlaybackManager.getDurationMs()
  // Without a tempo or a length there are no bounds, and a drag may go anywhere. At 500 ms per
  // beat, 30 s into 120 s leaves 180 beats forward and 60 back.
  if (!msPerBeat || !duration) return null
  const position = PlaybackManager.getPositionMs()
  return {
    maxForward: Math.max(0, (duration - position) / msPerBeat),
    maxBackward: Math.max(0, position / msPerBeat),
  }
}

const seekByBeats = (beats: number) => unawaited(playbackActions.seekByBeats(beats))

interface Props {
  game: BeatGame
  /** Another beat is to take this one's place. */
  isChanging?: boolean
  maxWidth?: number
}

/** A game over a beat: its grid, and the small player that pauses it. */
export function BeatGameView({ game, isChanging = false, maxWidth }: Props) {
  usePlayerSize('classicModeMini')
  const isPlaying = usePlayback(state => state.isPlaying)
  return (
    <GameplayScreen topBar={<GameTopBar onBack={game.leave} />}>
      <MaxContentWidth maxWidth={maxWidth} style={{ flex: 1 }}>
        <GameGrid
          isResting={!isPlaying}
          onSeekBeats={seekByBeats}
          getInitialBounds={seekBounds}
          isBallShown={game.isBallShown}
          onReady={game.onReady}
        />
      </MaxContentWidth>
      <View style={{ position: 'absolute', inset: 0, pointerEvents: 'none' }}>
        <StartupOverlay />
        {isChanging && !isPlaying && <NextBeatOverlay />}
      </View>
    </GameplayScreen>
  )
}
