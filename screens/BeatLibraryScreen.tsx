/*
 * Asks for the large player and hands its screen props on whole.
 */
import { BeatLibraryV2 } from '@/components/library'
import { type ScreenProps, usePlayerSize } from '@/design'

export function BeatLibraryScreen(screen: ScreenProps<'BeatLibrary'>) {
  usePlayerSize('large')
  return <BeatLibraryV2 {...screen} />
}
