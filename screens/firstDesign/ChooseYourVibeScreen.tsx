/*
 * Hands its screen props to VibePicker and asks for the large player.
 */
import { VibePicker } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import type { ScreenProps } from '@/design'

export function ChooseYourVibeScreen(screen: ScreenProps<'ChooseYourVibe'>) {
  usePlayerSize('large')
  return <VibePicker {...screen} />
}
