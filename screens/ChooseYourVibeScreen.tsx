/*
 * Asks for the large player and hands its screen props on whole.
 */
import { VibePickerV2 } from '@/components/library'
import { type ScreenProps, usePlayerSize } from '@/design'

export function ChooseYourVibeScreen(screen: ScreenProps<'ChooseYourVibe'>) {
  usePlayerSize('large')
  return <VibePickerV2 {...screen} />
}
