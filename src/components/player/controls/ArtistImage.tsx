import { useEffect, useState } from 'react'
import { Image, View } from 'react-native'
import { ArtistService } from '@/core'
import { ThemedText, useTheme } from '@/design'

interface Props {
  beatId: string | undefined
  artistName: string | undefined
  size?: number
}

const initialsOf = (name: string | undefined) =>
  name
    ? name
        .split(' ')
        .map(piece => piece.charAt(0))
        .join('')
        .slice(0, 2)
        .toUpperCase()
    : '?'

/** The picture of a beat's artist, or the artist's initials. */
export function ArtistImage({ beatId = '', artistName, size = 44 }: Props) {
  const { colors } = useTheme()
  const cached = ArtistService.getCachedArtistImageForBeat(beatId)
  const [fetched, setFetched] = useState<{ beatId: string; url: string | null } | null>(null)
  const [brokenUrl, setBrokenUrl] = useState<string | null>(null)

  useEffect(() => {
    if (cached || !beatId) return
    let isWanted = true
    void ArtistService.getArtistImageForBeat(beatId).then(url => isWanted && setFetched({ beatId, url }))
    return () => {
      isWanted = false
    }
  }, [beatId, cached])

  const url = cached ?? (fetched?.beatId === beatId ? fetched.url : null)
  const square = { width: size, height: size, borderRadius: size / 10 }
  if (url && url !== brokenUrl) {
    return <Image source={{ uri: url }} style={square} alt="" onError={() => setBrokenUrl(url)} />
  }
  return (
    <View
      style={[
        square,
        { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.border.primary },
      ]}
    >
      <ThemedText aria-hidden font="heading" weight="semibold" style={{ fontSize: 0.35 * size }}>
        {initialsOf(artistName)}
      </ThemedText>
    </View>
  )
}
