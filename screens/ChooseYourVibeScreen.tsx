import { VibePickerV2 } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import type { ScreenProps } from '@/design'

export function ChooseYourVibeScreen(screen: ScreenProps<'ChooseYourVibe'>) {
  usePlayerSize('large')
  return <VibePickerV2 {...screen} />
}
