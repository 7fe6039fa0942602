import { Image, type ImageProps } from 'react-native'

/** A picture that says nothing. Phones make a name even of an empty `alt`, so it is hidden from screen readers. */
export const Ornament = (image: Omit<ImageProps, 'alt'>) => <Image {...image} aria-hidden />
