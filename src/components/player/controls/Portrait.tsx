import { LightText, LightView, Picture, useDesignTokens, usePicture, useTheme } from '@/design'

interface Props {
  /** Null where there is no picture. */
  url: string | null
  name: string | undefined
  size: number
  radius?: number
}

const initialsOf = (name: string | undefined) =>
  name
    ? name
        .split(' ')
        .filter(Boolean)
        .slice(0, 2)
        .map(piece => String.fromCodePoint(piece.codePointAt(0) ?? 0)) // an emoji is one character
        .join('')
        .toUpperCase()
    : '?'

/** An artist's picture; the initials where there is none, or where it cannot be loaded. */
export function Portrait({ url, name, size, radius = size / 10 }: Props) {
  const { colors, typography } = useTheme()
  const { name: design, grid } = useDesignTokens()
  const { uri, onError } = usePicture(url)
  if (uri) return <Picture uri={uri} width={size} height={size} radius={radius} onError={onError} />
  const backgroundColor = design === 'v2' ? grid.cellEmptyBackground : colors.border.primary
  return (
    <LightView
      style={{
        width: size,
        height: size,
        borderRadius: radius,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor,
      }}
    >
      <LightText
        aria-hidden
        style={{
          fontFamily: typography.fontWeights.heading.semibold,
          fontSize: 0.35 * size,
          color: colors.text.primary,
        }}
      >
        {initialsOf(name)}
      </LightText>
    </LightView>
  )
}
