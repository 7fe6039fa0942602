/*
 * Lets the player tap a tempo and then shows the words in a grid that runs at it. useTapPlay holds
 * the state: while its bpm is null there is a hint, and afterwards the grid takes the hint's
 * place. The tap panel stays mounted in both cases and reports its height, from which the rest
 * works out the room to leave below.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GameGrid, GameTopBar } from '@/components/game'
import { TapPanel, useTapPlay } from '@/components/tapMode'
import { GameplayScreen } from '@/components/templates'
import { MaxContentWidth, type ScreenProps, ThemedTextV2, usePlayerSize } from '@/design'
import { TapModeBPMTracker } from '@/playback'

/** The line that the grid has below its rows. */
const ADDRESS_HEIGHT = 28

/**
 * The arrow function keeps TapModeBPMTracker as the `this` of the call, and out here it is the
 * same function on each render.
 */
const seekBeats = (beats: number) => TapModeBPMTracker.seekBeats(beats)

/** Rapping without a beat, at one's own tempo. */
export function TapModeScreen(screen: ScreenProps<'TapMode'>) {
  usePlayerSize('none')
  const play = useTapPlay(screen)
  const [panelHeight, setPanelHeight] = useState(0)
  // A panel of 200 gives 228 for the grid. The hint has no such line below it and is padded by the
  // panel's height alone.
  const roomBelow = panelHeight + ADDRESS_HEIGHT
  return (
    <GameplayScreen
      topBar={<GameTopBar onBack={play.leave} />}
      roomBelow={play.bpm === null ? undefined : roomBelow}
    >
      {play.bpm === null ? (
        <View style={[styles.empty, { paddingBottom: panelHeight }]}>
          <ThemedTextV2 variant="secondary" font="display" size="lg" style={styles.hint}>
            Tap a tempo to get your words
          </ThemedTextV2>
        </View>
      ) : (
        <MaxContentWidth style={{ flex: 1 }}>
          <GameGrid
            isResting={!play.isRunning}
            onSeekBeats={seekBeats}
            isBallShown={play.isBallShown}
            onReady={play.onReady}
            roomBelow={roomBelow}
          />
        </MaxContentWidth>
      )}
      <TapPanel play={play} onHeight={setPanelHeight} />
    </GameplayScreen>
  )
}

const styles = StyleSheet.create({
  empty: { flex: 1, justifyContent: 'center', paddingHorizontal: 24 },
  hint: { textAlign: 'center' },
})
