import { BeatLibraryV1, BeatLibraryV2 } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import { DesignGate, type ScreenProps } from '@/design'

export function BeatLibraryScreen(screen: ScreenProps<'BeatLibrary'>) {
  usePlayerSize('large')
  return <DesignGate v1={BeatLibraryV1} v2={BeatLibraryV2} {...screen} />
}
