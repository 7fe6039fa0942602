import { AudioSyncCalibrator } from '@/components/audioSync'
import { SettingsPage } from '@/components/settings'
import type { ScreenProps } from '@/design'

export function AudioSyncScreen({ navigation }: ScreenProps<'AudioSync'>) {
  return (
    <SettingsPage title="Audio Sync">
      <AudioSyncCalibrator doneLabel="All Set!" onDone={navigation.goBack} />
    </SettingsPage>
  )
}
