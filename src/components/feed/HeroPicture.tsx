import { StyleSheet, Text, View } from 'react-native'
import { Ornament, usePicture, V2Gradient } from '@/design'
import type { FeedItem } from './types'

interface HeroPictureProps {
  hero: NonNullable<FeedItem['hero']> | null
  emojiSize: number
}

/** Fills its frame with the card's picture, or with its colours and emoji where there is none or it does not arrive. */
export function HeroPicture({ hero, emojiSize }: HeroPictureProps) {
  const { uri, onError } = usePicture(hero?.style === 'image' ? hero.imageUrl : null)
  if (uri) {
    return <Ornament source={{ uri }} resizeMode="cover" style={StyleSheet.absoluteFill} onError={onError} />
  }
  const { from = '#4c1d95', to = '#7c3aed' } = hero?.gradient ?? {}
  return (
    <>
      <V2Gradient css={`linear-gradient(135deg, ${from} 0%, ${to} 100%)`} style={StyleSheet.absoluteFill} />
      {hero?.emoji ? (
        <View style={styles.centre} aria-hidden>
          <Text style={{ fontSize: emojiSize }} allowFontScaling={false}>
            {hero.emoji}
          </Text>
        </View>
      ) : null}
    </>
  )
}

const styles = StyleSheet.create({
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
