import { ArtistBio, ArtistBioV2 } from '@/components/library'
import { usePlayerSize } from '@/components/player'
import { DesignGate, type ScreenProps } from '@/design'

export function ArtistBioScreen(screen: ScreenProps<'ArtistBio'>) {
  usePlayerSize('large')
  return <DesignGate v1={ArtistBio} v2={ArtistBioV2} {...screen} />
}
