/*
 * Shows live playback values and, below them, controls that change preferences, force an audio
 * engine, open screens, emit events and reset the app. The metrics, the logo switch and the engine
 * button each read their own store, so they need no props. The shortcut and trigger buttons are
 * built from the two tables, and they close the overlay before they act. The props are those of
 * the reset button, which gets them all unchanged.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { formatTime } from '@/components/player'
import { EventBus, PreferencesManager } from '@/core'
import { ToggleV2, usePreference, useStore } from '@/design'
import { AudioEngineModeConfig } from '@/playback'
import { PanelButton } from './PanelButton'
import { ResetButton } from './ResetButton'

/**
 * Pairs of button title and route name. The const assertion keeps the names as literals, which the
 * route comparison and the typed navigate call below rely on. Titles also serve as React keys, so
 * they must differ.
 */
const SHORTCUTS = [
  ['Return Home', 'HomeMenu'],
  ['Data Management', 'DataSystems'],
  ['New Design', 'NewDesign'],
  ['Debug Screen', 'DebugInfo'],
] as const

/**
 * Each emit is wrapped in a function so that it runs on a press and not when the module loads.
 */
const TRIGGERS = [
  ['Show Review Popup', () => EventBus.emit('SHOW_REVIEW_POPUP')],
  ['Show Streak Alert', () => EventBus.emit('SHOW_STREAK_ALERT_DEBUG', { streak: 3 })],
  ['Open Magic Dictionary', () => EventBus.emit('SHOW_MAGIC_DICTIONARY')],
] as const

/** What plays, and what developers force, open and reset. */
export function DevPlaybackTab(props: ComponentProps<typeof ResetButton>) {
  const { onHide, navigationRef } = props
  return (
    <>
      <Metrics />
      <LogoSwitch />
      <EngineButton />
      {SHORTCUTS.map(([title, route]) => (
        <PanelButton
          key={title}
          title={title}
          kind={route === 'HomeMenu' ? 'plain' : 'shortcut'}
          onPress={() => {
            onHide()
            // Skips the call when the wanted screen is already the current one. With no current
            // route the name is undefined, which equals no route here, so navigate is still
            // called.
            if (navigationRef.getCurrentRoute()?.name !== route) navigationRef.navigate(route)
          }}
        />
      ))}
      {TRIGGERS.map(([title, trigger]) => (
        <PanelButton
          key={title}
          title={title}
          kind="trigger"
          onPress={() => {
            onHide()
            trigger()
          }}
        />
      ))}
      <ResetButton {...props} />
    </>
  )
}

/**
 * Takes the whole playback state, not single fields of it, since nearly every line here comes from
 * it.
 */
function Metrics() {
  const { isPlaying, playbackState, bpm, positionMs, durationMs, currentBeatInt, currentBarInt } =
    usePlayback(state => state)
  // The state is decided in order: isPlaying wins, then STOPPED, and whatever else is left reads
  // as Paused. The dashes stand in only for null or undefined, so beat 0 is shown as 0. Positions
  // come in milliseconds and are divided for formatTime: 65000 is passed on as 65.
  const metrics = {
    State: isPlaying ? 'Playing' : playbackState === 'STOPPED' ? 'Stopped' : 'Paused',
    BPM: bpm ?? '--',
    Position: `${formatTime(positionMs / 1000)} / ${formatTime(durationMs / 1000)}`,
    'Beat / Bar': `${currentBeatInt ?? '--'} / ${currentBarInt ?? '--'}`,
  }
  return (
    <View style={styles.metrics}>
      {Object.entries(metrics).map(([label, value]) => (
        <View key={label} style={styles.metric}>
          <Text style={styles.label}>{label}</Text>
          <Text style={[styles.value, value === 'Playing' && styles.playing]}>{value}</Text>
        </View>
      ))}
    </View>
  )
}

function LogoSwitch() {
  const isLow = usePreference('appearance', 'playLogoLow')
  const label = `Play Logo: ${isLow ? 'Low' : 'High'}`
  // Ignores the value that the toggle hands over and inverts the stored preference as it is at the
  // moment of the press, not as it was at the last render.
  const flip = () =>
    void PreferencesManager.setPreference(
      'appearance',
      'playLogoLow',
      !PreferencesManager.preferences.appearance.playLogoLow,
    )
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <ToggleV2 label={label} value={isLow} onValueChange={flip} />
    </View>
  )
}

const ENGINES = { hybrid: 'Hybrid', stream_only: 'Stream-Only' }
/** From the automatic choice through both engines and back to it. */
const AFTER = { hybrid: 'stream_only', stream_only: null } as const

/**
 * Kept outside the component as the selector for useStore. It returns a plain string, so two
 * results for the same mode and override compare as equal.
 */
const engineText = () => {
  const name = ENGINES[AudioEngineModeConfig.getMode()]
  return AudioEngineModeConfig.hasLocalOverride() ? `Forced: ${name}` : `Auto (${name})`
}

/**
 * With no override the first press forces hybrid, whatever engine the automatic choice has picked:
 * "Auto (Stream-Only)" leads to "Forced: Hybrid". The next press leads to "Forced: Stream-Only",
 * and the one after that passes null to end the override.
 */
function forceNextEngine() {
  const isForced = AudioEngineModeConfig.hasLocalOverride()
  void AudioEngineModeConfig.setLocalOverride(isForced ? AFTER[AudioEngineModeConfig.getMode()] : 'hybrid')
}

/** Holds from the next time that a game begins or is left. */
function EngineButton() {
  const text = useStore(AudioEngineModeConfig, engineText)
  return (
    <View style={styles.setting}>
      <Text style={styles.label}>Audio Engine</Text>
      <PanelButton title={text} label={`Audio Engine: ${text}`} kind="setting" onPress={forceNextEngine} />
    </View>
  )
}

const styles = StyleSheet.create({
  metrics: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  metric: { width: '50%', paddingRight: 8 },
  label: { color: '#D1D5DB', fontFamily: 'Nunito-Medium', fontSize: 12, flexShrink: 1 },
  value: { color: '#FFFFFF', fontFamily: 'Nunito-Bold', fontSize: 14 },
  playing: { color: '#4ADE80' },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  setting: { gap: 4 },
})
