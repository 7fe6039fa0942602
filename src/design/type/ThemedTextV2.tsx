import { Text, type TextProps, type TextStyle } from 'react-native'
import { type DesignTokens, useDesignTokens } from '../tokens'
import { untranslated, wholeTexts } from './browserText'
import { spokenAloud } from './spokenAloud'
import {
  type FontFamilyName,
  type FontSize,
  type FontWeight,
  fontFace,
  fontSizes,
  MOST_ENLARGED,
} from './typography'

export interface ThemedTextV2Props extends TextProps {
  variant?: Exclude<keyof DesignTokens['text'], symbol>
  font?: FontFamilyName
  weight?: FontWeight
  size?: FontSize
  /** A word to rhyme, or the name of a beat or an artist: no browser translates it. */
  verbatim?: boolean
}

/** Leaves no single word on the last line; known to browsers only. */
const wrapped = { textWrapStyle: 'pretty' } as TextStyle

export function ThemedTextV2({
  variant = 'primary',
  font,
  weight,
  size = 'body',
  verbatim,
  style,
  children,
  ...text
}: ThemedTextV2Props) {
  const color = useDesignTokens().text[variant]
  const fontSize = fontSizes[size] ?? fontSizes.body
  return (
    <Text
      maxFontSizeMultiplier={MOST_ENLARGED}
      {...text}
      {...(verbatim && untranslated)}
      {...spokenAloud(text.role)}
      style={[wrapped, { color, fontSize, fontFamily: fontFace(font, weight) }, style]}
    >
      {wholeTexts(children)}
    </Text>
  )
}
