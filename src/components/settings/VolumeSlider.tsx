/*
 * Shows the master volume, applies each change to the playback at once and stores only the last.
 * The local value runs ahead of the stored one while the slider moves, and takes it over whenever
 * the stored one changes.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PreferencesManager } from '@/core'
import { Slider, usePreference } from '@/design'
import { clock } from '@/platform/clock'
import { PlaybackManager } from '@/playback'
import { Card } from './Card'
import { InfoText } from './InfoText'

const SAVE_AFTER_MS = 300

/** The sound follows the finger; what it settles on is kept. */
export function VolumeSlider() {
  const stored = usePreference('playback', 'masterVolume')
  const [volume, setVolume] = useState(stored)
  // Cancels the save that is waiting. It begins as a function that does nothing, so the first
  // change can call it too.
  const cancelSave = useRef(() => {})
  useEffect(() => setVolume(stored), [stored])

  const change = (value: number) => {
    setVolume(value)
    PlaybackManager.setMasterVolume(value)
    // Each change puts the save off: changes at 0, 100 and 200 ms lead to one save, at 500 ms.
    cancelSave.current()
    cancelSave.current = clock.after(
      SAVE_AFTER_MS,
      () => void PreferencesManager.setPreference('playback', 'masterVolume', value),
    )
  }
  // Rounding removes what floating point leaves over: 0.55 * 100 is 55.00000000000001 and shows as
  // 55%.
  const percent = `${Math.round(volume * 100)}%`
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <InfoText look="title">Master Volume</InfoText>
        <InfoText look="value">{percent}</InfoText>
      </View>
      <Slider label="Master Volume" value={volume} text={percent} step={0.05} onChange={change} />
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
})
