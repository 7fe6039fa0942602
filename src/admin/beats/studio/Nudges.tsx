/*
 * Offers six buttons that seek the loaded sound by a fixed distance, counted from where the player
 * stands at the moment of the press.
 */
import { View } from 'react-native'
import { playbackActions } from '@/components/playback'
import { unawaited, within } from '@/core'
import { PlaybackManager } from '@/playback'
import { StudioButton, studioRow } from './StudioButton'

/**
 * The labels double as React keys, so they have to differ from one another.
 */
const STEPS = [
  { label: '-1s', ms: -1000 },
  { label: '-0.1s', ms: -100 },
  { label: '-0.01s', ms: -10 },
  { label: '+0.01s', ms: 10 },
  { label: '+0.1s', ms: 100 },
  { label: '+1s', ms: 1000 },
]

/**
 * Does nothing while no length is known. Otherwise the target is held inside the sound: 400 ms
 * into it, -1s leads to 0 rather than to -600.
 */
function nudge(ms: number) {
  const durationMs = PlaybackManager.getDurationMs()
  if (durationMs <= 0) return
  const positionMs = within(PlaybackManager.getPositionMs() + ms, 0, durationMs)
  unawaited(playbackActions.seekMs(positionMs))
}

/** Moves the sound in small steps. */
export const Nudges = ({ disabled }: { disabled: boolean }) => (
  <View style={studioRow}>
    {STEPS.map(({ label, ms }) => (
      <StudioButton key={label} isSmall label={label} disabled={disabled} onPress={() => nudge(ms)} />
    ))}
  </View>
)
