import { Text, type TextProps } from 'react-native'
import { type Theme, useTheme } from '../theme'
import { untranslated, wholeTexts } from '../type/browserText'
import { spokenAloud } from '../type/spokenAloud'
import { MOST_ENLARGED } from '../type/typography'

type Faces = Theme['typography']['fontWeights']

export interface ThemedTextProps extends TextProps {
  variant?: 'primary' | 'secondary' | 'muted'
  /** Without one the text keeps the device's own face. */
  font?: keyof Faces
  weight?: keyof Faces['body']
  size?: keyof Theme['typography']['sizes']
  /** A word to rhyme, or the name of a beat or an artist: no browser translates it. */
  verbatim?: boolean
}

export function ThemedText({
  variant = 'primary',
  font,
  weight,
  size,
  verbatim,
  style,
  children,
  ...text
}: ThemedTextProps) {
  const { colors, typography } = useTheme()
  const faces: Partial<Faces['body']> | undefined = font && typography.fontWeights[font]
  const fontFamily = faces?.[weight ?? (font === 'heading' ? 'bold' : 'regular')]
  return (
    <Text
      maxFontSizeMultiplier={MOST_ENLARGED}
      {...text}
      {...(verbatim && untranslated)}
      {...spokenAloud(text.role)}
      style={[
        { color: colors.text[variant] },
        fontFamily !== undefined && { fontFamily },
        size && { fontSize: typography.sizes[size] },
        style,
      ]}
    >
      {wholeTexts(children)}
    </Text>
  )
}
