/*
 * Shows the queue with the player set to 'large'; closing it goes back.
 */
import { QueueContent } from '@/components/library'
import { type ScreenProps, usePlayerSize } from '@/design'

export function QueueScreen({ navigation }: ScreenProps<'Queue'>) {
  usePlayerSize('large')
  return <QueueContent onClose={navigation.goBack} />
}
