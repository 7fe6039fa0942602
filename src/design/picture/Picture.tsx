import { Image } from 'react-native'
import { Ornament } from './Ornament'
import type { PictureProps } from './types'

/** Rejects when it cannot be had. */
export const fetchPicture = (uri: string): Promise<unknown> => Image.prefetch(uri)

/** A photo that fills its box, cropped where it must be, and fades in when it has to be fetched first. */
export function Picture({ uri, width, height, radius, onError }: PictureProps) {
  const box = { width, height, borderRadius: radius }
  return <Ornament source={{ uri }} style={box} fadeDuration={120} onError={onError} />
}
