/*
 * Turns a variant, size and shape into a pressable button. The variant selects colours and
 * effects, while size and shape select measures from the theme. The results go into two nested
 * boxes: the outer Control carries the flat fill, border, glow and opacity, and the inner one
 * holds the gradient, the padding and the label.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { LinearGradient } from '../gradient/LinearGradient'
import { Control, type ControlProps } from '../kit/Control'
import { shadowStyle, type Theme, useTheme } from '../theme'

type Variant = 'primary' | 'cta' | 'secondary' | 'destructive' | 'link' | 'outline'
type Size = keyof Theme['components']['button']['heights']
type Shape = 'rounded' | 'pill' | 'square'

interface ThemedButtonProps extends Omit<ControlProps, 'children' | 'style'> {
  variant?: Variant
  size?: Size
  shape?: Shape
  /** One colour instead of a gradient. */
  flat?: boolean
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  /** A text gets the button's own look; anything else is shown as it is. */
  children?: ReactNode
}

interface Look {
  fill: string
  label: string
  gradient?: readonly string[]
  glow?: ViewStyle
  border?: ViewStyle
}

/**
 * Builds the looks from the theme and picks one. Only primary and cta have a gradient and a glow,
 * so the other variants are drawn flat whatever `flat` says. A variant unknown at run time gets
 * the primary look.
 */
function lookOf(variant: Variant, { colors, shadows, borderWidth }: Theme): Look {
  const { interactive, text, border } = colors
  const primary: Look = {
    fill: interactive.buttonCta,
    label: interactive.buttonCtaText,
    gradient: interactive.buttonCtaGradient,
    glow: shadowStyle(shadows.glow.gold),
  }
  const looks: Record<Variant, Look> = {
    primary,
    cta: primary,
    secondary: { fill: interactive.buttonSecondary, label: text.primary },
    destructive: { fill: interactive.buttonDestructive, label: text.primary },
    link: { fill: 'transparent', label: interactive.link },
    outline: {
      fill: 'transparent',
      label: text.primary,
      border: { borderWidth: borderWidth.thin, borderColor: border.primary },
    },
  }
  return looks[variant] ?? primary
}

/**
 * Letters are named one step above the button they stand in: an 'md' button has 'lg' text.
 */
const LABEL_SIZES = { xs: 'sm', sm: 'md', md: 'lg', lg: 'xl' } as const
const TOP_LEFT = { x: 0, y: 0 }
const BOTTOM_RIGHT = { x: 1, y: 1 }

export function ThemedButton({
  variant = 'primary',
  size: askedSize = 'md',
  shape = 'rounded',
  flat = false,
  disabled,
  style,
  textStyle,
  children,
  ...control
}: ThemedButtonProps) {
  const theme = useTheme()
  const { components, borderRadius, opacity, typography } = theme
  const { heights, padding } = components.button
  // A size for which the theme has no height becomes 'md', since reading the padding of an unknown
  // size would throw further down.
  const size = askedSize in heights ? askedSize : 'md'
  const look = lookOf(variant, theme)
  // A missing or empty gradient counts as flat, so the gradient box is never drawn without
  // colours.
  const isFlat = flat || !look.gradient?.length

  const radii: Record<Shape, number> = {
    rounded: borderRadius['2xl'],
    pill: borderRadius.pill,
    square: borderRadius.none,
  }
  // Used for the outer and the inner box, so that their corners and least height agree and the
  // gradient does not stick out at the corners. A link has no least height and takes only the room
  // its text and padding need.
  const box: ViewStyle = {
    minHeight: variant === 'link' ? undefined : heights[size],
    borderRadius: radii[shape] ?? radii.rounded,
  }
  // Padding goes on the inner box alone; on the outer one it would keep the gradient away from the
  // button's edge.
  const inside: ViewStyle = {
    paddingVertical: padding[size].vertical,
    paddingHorizontal: padding[size].horizontal,
  }
  const fontSize = typography.sizes[LABEL_SIZES[size]]
  const label =
    typeof children === 'string' ? (
      <Text style={[styles.label, { color: look.label, fontSize }, textStyle]}>{children}</Text>
    ) : (
      children
    )

  // Later entries in the style list win, so the caller's style can override everything before it.
  // The disabled opacity takes the place of the glow, so a button has one or the other.
  return (
    <Control
      {...control}
      disabled={disabled}
      style={({ pressed }) => [
        box,
        isFlat && { backgroundColor: look.fill },
        look.border,
        disabled ? { opacity: opacity.disabled } : look.glow,
        pressed && { opacity: opacity.pressed },
        style,
      ]}
    >
      {look.gradient && !isFlat ? (
        <LinearGradient
          colors={look.gradient}
          start={TOP_LEFT}
          end={BOTTOM_RIGHT}
          style={[box, inside, styles.inside]}
        >
          {label}
        </LinearGradient>
      ) : (
        <View style={[box, inside, styles.inside]}>{label}</View>
      )}
    </Control>
  )
}

const styles = StyleSheet.create({
  // Grows with a button that its screen has made taller.
  inside: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  label: { fontWeight: '700', textAlign: 'center' },
})
