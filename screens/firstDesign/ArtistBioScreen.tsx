/*
 * Hands its screen props to ArtistBio and asks for the large player.
 */
import { ArtistBio } from '@/components/library'
import { type ScreenProps, usePlayerSize } from '@/design'

export function ArtistBioScreen(screen: ScreenProps<'ArtistBio'>) {
  usePlayerSize('large')
  return <ArtistBio {...screen} />
}
