import { QueueContent } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import type { ScreenProps } from '@/design'

export function QueueScreen({ navigation }: ScreenProps<'Queue'>) {
  usePlayerSize('large')
  return <QueueContent onClose={navigation.goBack} />
}
