/*
 * Hands its screen props to BeatLibrary and asks for the large player.
 */
import { BeatLibrary } from '@/components/library'
import { type ScreenProps, usePlayerSize } from '@/design'

export function BeatLibraryScreen(screen: ScreenProps<'BeatLibrary'>) {
  usePlayerSize('large')
  return <BeatLibrary {...screen} />
}
