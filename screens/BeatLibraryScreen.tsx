import { BeatLibraryV2 } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import type { ScreenProps } from '@/design'

export function BeatLibraryScreen(screen: ScreenProps<'BeatLibrary'>) {
  usePlayerSize('large')
  return <BeatLibraryV2 {...screen} />
}
