import { VibePicker, VibePickerV2 } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import { DesignGate, type ScreenProps } from '@/design'

export function ChooseYourVibeScreen(screen: ScreenProps<'ChooseYourVibe'>) {
  usePlayerSize('large')
  return <DesignGate v1={VibePicker} v2={VibePickerV2} {...screen} />
}
