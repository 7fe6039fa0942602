import { Platform } from 'react-native'

export const fontSizes = { hero: 32, xl: 26, lg: 20, md: 15, body: 13, caption: 11 }

/** Larger text from the device's settings still fits boxes of a fixed height up to here. */
export const MOST_ENLARGED = 1.15

export const fontWeights = { regular: '400', medium: '500', semibold: '600', bold: '700' } as const

type WeightCode = (typeof fontWeights)[keyof typeof fontWeights]

interface FontFamily {
  faces: Record<WeightCode, string>
  usual: WeightCode
}

export const fontFamilies: Record<'display' | 'body', FontFamily> = {
  display: {
    faces: { 400: 'Fredoka-Regular', 500: 'Fredoka-Medium', 600: 'Fredoka-SemiBold', 700: 'Fredoka-Bold' },
    usual: '600',
  },
  body: {
    faces: { 400: 'Nunito-Regular', 500: 'Nunito-Medium', 600: 'Nunito-SemiBold', 700: 'Nunito-Bold' },
    usual: '400',
  },
}

/** Letters that a face lacks come from the next one in browsers. Phones know a face by its name alone. */
export const withFallback = (face: string): string =>
  Platform.OS === 'web'
    ? `${face}, ${face.startsWith('Nunito') ? 'Fredoka-Regular' : 'Nunito-SemiBold'}, system-ui, sans-serif`
    : face

export type FontFamilyName = keyof typeof fontFamilies
export type FontSize = keyof typeof fontSizes
export type FontWeight = keyof typeof fontWeights

export function fontFace(font: FontFamilyName = 'body', weight?: FontWeight): string {
  const { faces, usual } = font === 'display' ? fontFamilies.display : fontFamilies.body
  return withFallback(faces[(weight && fontWeights[weight]) || usual])
}

/** Android knows a face by its family alone: with `fontStyle` it would take its own. */
export const italicFace = 'Nunito-Italic'
