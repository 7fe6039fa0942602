import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GameplayScreen, playbackActions, RhymeVisualizer, startManagers, usePlayerSize } from '@/components'
import { DEFAULT_LIST_ID, Logger, PreferencesManager } from '@/core'
import { InlineDropdownV2, LoadingState, ScreenHeaderV2, spacing, usePreference } from '@/design'
import {
  FILL_MODE_OPTIONS,
  type FillMode,
  GamePatternService,
  GameStateManager,
  PatternBuilder,
  PatternManager,
  prepareGameplay,
  preparePatterns,
  useVisualizerLayout,
} from '@/game'
import {
  BeatFileStore,
  ensureBundledBeatsOnDisk,
  MetadataService,
  planBeat,
  QueueManager,
  withBundledBeats,
} from '@/playback'
import { KeywordManager, prepareWords } from '@/words'

const TOTAL_BARS = 48
const FIRST_CHOICE = { patternId: 'aabb', packId: DEFAULT_LIST_ID, fillMode: 'all-rhymes-filled' as FillMode }
const DESIGNS = [
  { label: 'Second', value: 'v2' },
  { label: 'First', value: 'v1' },
]

type Choice = typeof FIRST_CHOICE

async function prepare() {
  await startManagers()
  await Promise.all([prepareWords(), preparePatterns(), ensureBundledBeatsOnDisk()])
  if (QueueManager.getCurrentTrack()) return
  const tracks = withBundledBeats([]).map(beat => ({ ...beat, uri: BeatFileStore.getBeatPath(beat.beatId) }))
  QueueManager.setQueue(tracks as never)
}

function setTiming() {
  const { playback } = PreferencesManager.preferences
  const track = QueueManager.getCurrentTrack()
  const { bpm, beatDropMs } = planBeat(MetadataService.getMetadata(track ?? {}), playback)
  const timing = { bpm: bpm ?? 90, beatDropMs, beatEndMs: 0, durationMs: Infinity }
  const info = GamePatternService.calculateTimingInfo(timing, TOTAL_BARS, playback.skipIntro)
  GameStateManager.setBeatInfo({ ...info, totalBars: TOTAL_BARS })
}

async function setWords(choice: Choice) {
  const pattern = await GamePatternService.buildGamePattern({ ...choice, totalBars: TOTAL_BARS })
  GameStateManager.setPattern(pattern)
  PatternBuilder.setPattern(pattern)
}

function useTrialGame() {
  const [choice, setChoice] = useState(FIRST_CHOICE)
  const [phase, setPhase] = useState<'loading' | 'on' | 'failed'>('loading')
  const [showBall, setShowBall] = useState(false)
  const [grid] = useState(() => {
    let onReady = () => {}
    const ready = new Promise<void>(resolve => {
      onReady = resolve
    })
    return { ready, onReady }
  })

  useEffect(() => {
    const unmountedRef = { current: false }
    async function start() {
      await prepare()
      await setWords(FIRST_CHOICE)
      setTiming()
      setPhase('on')
      await prepareGameplay({
        mode: 'classic',
        actions: playbackActions,
        gameState: GameStateManager.getState(),
        visualizerReadyPromise: grid.ready,
        unmountedRef,
        onShowBall: setShowBall,
      })
    }
    start().catch(error => {
      Logger.error('[LyrivoPlayScreen]', 'startGame failed', error)
      setPhase('failed')
    })
    return () => {
      unmountedRef.current = true
      void playbackActions.pause()
    }
  }, [grid])

  const choose = (next: Partial<Choice>) => {
    const changed = { ...choice, ...next }
    setChoice(changed)
    void setWords(changed)
  }
  return { choice, choose, phase, showBall, onReady: grid.onReady }
}

/** The grid over a playing beat, with every choice at hand, until the menu and the game take its place. */
export function LyrivoPlayScreen() {
  usePlayerSize('classicModeMini')
  const navigation = useNavigation()
  const design = usePreference('appearance', 'designVersion')
  const { bottomPadding, barHeight, cellHeight, beatsMargin, barMargin } = useVisualizerLayout()
  const { choice, choose, phase, showBall, onReady } = useTrialGame()

  if (phase !== 'on') return <LoadingState state={phase === 'failed' ? 'error' : 'loading'} />
  return (
    <GameplayScreen topBar={<ScreenHeaderV2 title="LyrivoPlay" onBack={navigation.goBack} />}>
      <RhymeVisualizer
        {...{ bottomPadding, barHeight, cellHeight, beatsMargin, barMargin, showBall, onReady }}
        barsToShow={5}
        showProgress={false}
      />
      <View style={styles.choices}>
        <InlineDropdownV2
          label="Pattern"
          options={PatternManager.getPatterns().map(({ id, name }) => ({ label: name, value: id }))}
          value={choice.patternId}
          onChange={patternId => choose({ patternId })}
        />
        <InlineDropdownV2
          label="List"
          options={KeywordManager.getAvailablePacks().map(({ id, name }) => ({ label: name, value: id }))}
          value={choice.packId}
          onChange={packId => choose({ packId })}
        />
        <InlineDropdownV2
          label="Words"
          options={FILL_MODE_OPTIONS.map(({ id, label }) => ({ label, value: id }))}
          value={choice.fillMode}
          onChange={fillMode => choose({ fillMode })}
        />
        <InlineDropdownV2
          label="Design"
          options={DESIGNS}
          value={design as string}
          onChange={version =>
            void PreferencesManager.setPreference('appearance', 'designVersion', version as typeof design)
          }
        />
      </View>
    </GameplayScreen>
  )
}

const styles = StyleSheet.create({
  choices: {
    position: 'absolute',
    left: spacing.screenEdge,
    right: spacing.screenEdge,
    bottom: 190,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: spacing.sm,
  },
})
