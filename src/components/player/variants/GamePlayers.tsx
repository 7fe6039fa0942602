import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { playbackActions, useIsOn, usePlayback } from '@/components/playback'
import { unawaited } from '@/core'
import {
  Control,
  PlayerStage,
  rgbaOf,
  ThemedText,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  useStore,
  useTheme,
} from '@/design'
import { GAME_STATES, GameStateManager } from '@/game'
import { BEATS_PER_BAR } from '@/playback'
import { IconButton } from '../controls/IconButton'
import { RoundButton } from '../controls/RoundButton'
import { useExcludedZones } from '../useExcludedZones'
import { usePausedPanel } from '../usePausedPanel'
import { MiniVariant } from './CompactCardRow'
import { GamePlayButton, GameRow, GameSurface } from './GameRow'

/** Until then the game starts its beat by itself. */
const useGameHasBegun = () => useStore(GameStateManager, state => state.gameState !== GAME_STATES.MENU)

/** Floats over a running game; pausing opens the paused panel. */
export function ClassicModeMiniVariant() {
  const track = usePlayback(state => state.currentTrack)
  const isPlaying = useIsOn()
  const skipButtonsHidden = useStore(PlayerStage, stage => stage.skipButtonsHidden)
  const pausedExpandDisabled = useStore(PlayerStage, stage => stage.pausedExpandDisabled)

  const hasBegun = useGameHasBegun()
  const press = () => {
    if (isPlaying) {
      unawaited(playbackActions.pause())
      if (!pausedExpandDisabled) PlayerStage.set({ playerSize: 'classicModePaused' })
    } else if (track) unawaited(playbackActions.play())
  }
  return (
    <GameSurface>
      <GameRow>
        {!skipButtonsHidden && <SkipButton direction="back" />}
        <GamePlayButton
          isPlaying={isPlaying}
          label={isPlaying ? 'Pause' : 'Play'}
          onPress={press}
          disabled={!hasBegun}
          isAlone={skipButtonsHidden}
        />
        {!skipButtonsHidden && <SkipButton direction="forward" />}
      </GameRow>
    </GameSurface>
  )
}

function SkipButton({ direction }: { direction: 'back' | 'forward' }) {
  const ms = useMs()
  const track = usePlayback(state => state.currentTrack)
  const isV2 = useDesignTokens().name === 'v2'
  const isBack = direction === 'back'
  const skip = isBack ? playbackActions.previous : playbackActions.next
  const shared = {
    icon: isBack ? 'skipBack' : 'skipForward',
    label: isBack ? 'Previous beat' : 'Next beat',
    onPress: () => {
      if (track) unawaited(skip())
    },
  } as const
  return isV2 ? <RoundButton {...shared} size={ms(30)} iconSize={13} /> : <IconButton {...shared} size={16} />
}

/** The larger panel of a paused game, with steps of one beat. */
export function ClassicModePausedVariant() {
  const positionMs = usePlayback(state => state.positionMs)
  const { msPerBar, playingStartMs, playingEndMs } = useExcludedZones()
  const { isRow, hasText } = usePausedPanel()
  const msPerBeat = msPerBar / BEATS_PER_BAR

  // The headphones' button lets the beat go on as well.
  const isPlaying = usePlayback(state => state.isPlaying)
  useEffect(() => {
    if (isPlaying) PlayerStage.set({ playerSize: 'classicModeMini' })
  }, [isPlaying])
  const steps = (
    <View style={[styles.steps, isRow && styles.wide]}>
      <StepButton
        text="‹ BACK 1 Beat"
        isEnabled={msPerBeat > 0 && positionMs - msPerBeat >= playingStartMs}
        onPress={() => unawaited(playbackActions.seekByBeats(-1))}
      />
      <StepButton
        text="FWD 1 Beat ›"
        isEnabled={msPerBeat > 0 && positionMs + msPerBeat <= playingEndMs}
        onPress={() => unawaited(playbackActions.seekByBeats(1))}
      />
    </View>
  )
  const resumeButton = (
    <GamePlayButton
      isPlaying={false}
      label="Resume"
      onPress={() => unawaited(playbackActions.play())}
      isAlone
    />
  )
  if (isRow) {
    return (
      <GameSurface>
        <View style={styles.lowRow}>
          {hasText && <PausedText />}
          {steps}
          {resumeButton}
        </View>
      </GameSurface>
    )
  }
  return (
    <GameSurface>
      <PausedText />
      {steps}
      <GameRow>{resumeButton}</GameRow>
    </GameSurface>
  )
}

function PausedText() {
  const hint = 'Swipe Up & Down On Screen to Scroll'
  if (useDesignTokens().name === 'v2') {
    return (
      <View>
        <ThemedTextV2 font="display" weight="bold" size="md" style={styles.label}>
          GAME PAUSED
        </ThemedTextV2>
        <ThemedTextV2 variant="tertiary" size="caption" style={styles.hint}>
          {hint}
        </ThemedTextV2>
      </View>
    )
  }
  return (
    <View>
      <ThemedText font="heading" size="md" style={styles.label}>
        GAME PAUSED
      </ThemedText>
      <ThemedText variant="muted" font="body" size="sm" style={styles.hint}>
        {hint}
      </ThemedText>
    </View>
  )
}

function StepButton(props: { text: string; isEnabled: boolean; onPress: () => void }) {
  const { name, text } = useDesignTokens()
  const { colors } = useTheme()
  const isV2 = name === 'v2'
  const color = isV2 ? text : { primary: colors.text.primary, tertiary: colors.text.muted }
  return (
    <Control
      repeats
      disabled={!props.isEnabled}
      onPress={props.onPress}
      gap={{ x: 10 }}
      style={[
        styles.step,
        {
          opacity: props.isEnabled ? 1 : 0.4,
          // The chips' own fill is as dark as the panel.
          backgroundColor: isV2 ? rgbaOf(text.primary, 0.14) : colors.background.surface,
          borderColor: isV2 ? rgbaOf(text.primary, 0.3) : colors.border.primary,
        },
      ]}
    >
      <ThemedText
        font="heading"
        weight="semibold"
        size="sm"
        style={{ color: props.isEnabled ? color.primary : color.tertiary }}
      >
        {props.text}
      </ThemedText>
    </Control>
  )
}

/** The mini player at rest behind a pane that takes every touch. */
export function TapModeMiniVariant() {
  return (
    <View style={styles.fill}>
      <View style={styles.fill} aria-hidden>
        <MiniVariant />
      </View>
      <View style={styles.pane}>
        <ThemedText font="heading" size="md">
          Beats Paused While in Tap Mode
        </ThemedText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  label: { textAlign: 'center', letterSpacing: 1 },
  hint: { textAlign: 'center', marginTop: 2 },
  lowRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  // One above the other where they do not fit side by side.
  steps: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, justifyContent: 'center', gap: 10 },
  wide: { flexGrow: 1 }, // by themselves they are as narrow as their shortest text
  step: {
    flexGrow: 1,
    flexBasis: 96,
    maxWidth: 138,
    height: 35,
    borderRadius: 12,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  fill: { flex: 1 },
  pane: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(50, 50, 50, 0.85)',
  },
})
