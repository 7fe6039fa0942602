import { ArtistBio } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import type { ScreenProps } from '@/design'

export function ArtistBioScreen(screen: ScreenProps<'ArtistBio'>) {
  usePlayerSize('large')
  return <ArtistBio {...screen} />
}
