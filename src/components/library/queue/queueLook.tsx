/*
 * Gives the rows of the queue their colours, text and button signs in whichever of the two designs
 * is in use. useQueueLook brings both token sets into one shape, so QueueText and QueueSign ask
 * for a tone and not for a colour. Its two branches return the same keys, and isV2 tells the
 * components which design's elements to draw.
 */
import type { ReactNode } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import {
  AppIcon,
  rgbaOf,
  ThemedText,
  ThemedTextV2,
  textOnPurple,
  useDesignTokens,
  useTheme,
  warningLetters,
} from '@/design'

type Tone = 'primary' | 'secondary' | 'muted' | 'accent' | 'error'

/** The queue's colours in the design in use. */
export function useQueueLook() {
  const { name, cta, surface, text } = useDesignTokens()
  const { colors } = useTheme()
  if (name === 'v2') {
    return {
      isV2: true,
      tones: {
        ...text,
        secondary: rgbaOf(text.primary, 0.75), // to be read on the marked rows, too
        muted: text.tertiary,
        error: warningLetters,
      } satisfies Record<Tone, string>,
      line: surface.cardBorder,
      priority: { borderLeftColor: cta.accentBright, backgroundColor: 'rgba(245,198,72,0.08)' },
      current: {},
    }
  }
  // Where both sets name a tone, the one from textOnPurple wins, because it is spread last. The
  // satisfies check makes the compiler refuse the object when a Tone has no colour.
  return {
    isV2: false,
    tones: { ...colors.text, ...textOnPurple } satisfies Record<Tone, string>,
    line: colors.border.primary,
    priority: { borderLeftColor: colors.brand.cta, backgroundColor: rgbaOf(colors.brand.cta, 0.1) },
    current: { backgroundColor: rgbaOf(colors.brand.purpleAccent, 0.2) },
  }
}

interface QueueTextProps {
  children: ReactNode
  tone?: Tone
  size?: 'sm' | 'md' | 'lg'
  isStrong?: boolean
  verbatim?: boolean
  style?: StyleProp<TextStyle>
}

const SIZES_V2 = { sm: 'body', md: 'md', lg: 'lg' } as const

export function QueueText({
  children,
  tone = 'primary',
  size = 'sm',
  isStrong,
  style,
  ...text
}: QueueTextProps) {
  const { isV2, tones } = useQueueLook()
  const weight = isStrong ? 'semibold' : 'regular'
  // The caller's style comes last, so a colour given there beats the tone.
  const look = [{ color: tones[tone] }, style]
  return isV2 ? (
    <ThemedTextV2 {...text} weight={weight} size={SIZES_V2[size]} numberOfLines={1} style={look}>
      {children}
    </ThemedTextV2>
  ) : (
    <ThemedText {...text} font="body" weight={weight} size={size} numberOfLines={1} style={look}>
      {children}
    </ThemedText>
  )
}

const ICONS = { up: 'chevronRight', down: 'chevronRight', remove: 'close' } as const
const GLYPHS = { up: '▲', down: '▼', remove: '✕' }
/**
 * One chevron that points right serves both directions: a quarter turn anticlockwise makes it
 * point up, a quarter turn clockwise down.
 */
const TURNS = { up: '-90deg', down: '90deg', remove: '0deg' }

/** What the buttons of a row show. */
export function QueueSign({ sign, isOff = false }: { sign: keyof typeof ICONS; isOff?: boolean }) {
  const { isV2, tones } = useQueueLook()
  const opacity = isOff ? 0.4 : 1
  if (isV2) {
    return (
      <AppIcon
        name={ICONS[sign]}
        size={16}
        color={tones.muted}
        style={{ opacity, transform: [{ rotate: TURNS[sign] }] }}
      />
    )
  }
  // A sign that is off loses its own colour as well as being dimmed to 0.4. The other design keeps
  // one colour for all signs and dims only.
  const tone = isOff ? 'muted' : sign === 'remove' ? 'error' : 'accent'
  return (
    <QueueText tone={tone} size="lg" style={{ opacity }}>
      {GLYPHS[sign]}
    </QueueText>
  )
}
