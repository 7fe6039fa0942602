import { BeatLibrary, BeatLibraryV2 } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import { DesignGate, type ScreenProps } from '@/design'

export function BeatLibraryScreen(screen: ScreenProps<'BeatLibrary'>) {
  usePlayerSize('large')
  return <DesignGate v1={BeatLibrary} v2={BeatLibraryV2} {...screen} />
}
