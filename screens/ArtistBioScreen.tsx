/*
 * Asks for the large player and hands its screen props on whole.
 */
import { ArtistBioV2 } from '@/components/library'
import { type ScreenProps, usePlayerSize } from '@/design'

export function ArtistBioScreen(screen: ScreenProps<'ArtistBio'>) {
  usePlayerSize('large')
  return <ArtistBioV2 {...screen} />
}
