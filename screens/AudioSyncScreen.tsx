/*
 * Puts the calibrator on a settings page without a player, and goes back one screen once the
 * calibrator reports that it is done.
 */
import { AudioSyncCalibrator } from '@/components/audioSync'
import { SettingsPage } from '@/components/settings'
import { type ScreenProps, usePlayerSize } from '@/design'

export function AudioSyncScreen({ navigation }: ScreenProps<'AudioSync'>) {
  usePlayerSize('none') // another beat would not help here
  return (
    <SettingsPage title="Audio Sync">
      <AudioSyncCalibrator doneLabel="All Set!" onDone={navigation.goBack} />
    </SettingsPage>
  )
}
