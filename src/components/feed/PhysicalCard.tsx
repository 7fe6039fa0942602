/*
 * Draws a raised card from two layers: a gradient face with a sheen, and over it the caller's
 * children in a row. The same parts go into a plain view, or into a Control that fades and shrinks
 * a little while held when there is something to press. The gradient is cut from the page
 * background in the design tokens.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Control, type Ms, rgbaOf, Sheen, useDesignTokens, useMs, V2Gradient } from '@/design'

/** Of the slot that a card stands in. */
export const CARD_SHARE = 0.85
export const feedCardHeight = (ms: Ms) => ms(102)

/**
 * Finds six-digit hex colours and rgb() or rgba(); named colours and three-digit hex are not
 * counted.
 */
const COLORS = /#[0-9a-f]{6}|rgba?\([^)]*\)/gi

/** The page's own colours, a little deeper than where the card lies. */
export function cardFillCss({ screen }: ReturnType<typeof useDesignTokens>): string {
  const background = screen.menuBackground ?? ''
  const colors = background.match(COLORS) ?? []
  // Of three colours a, b and c the card runs from b to c; fewer than three leave the page's
  // background as it is.
  return colors.length < 3 ? background : `linear-gradient(180deg, ${colors[1]} 0%, ${colors.at(-1)} 100%)`
}

interface Props {
  /** Without it the card is a picture of itself. */
  onPress?: () => void
  /**
   * Takes a pressable card out of the focus and tab order; without onPress it changes nothing.
   */
  isHidden?: boolean
  children: ReactNode
}

/** The raised shell of a card of the feed. */
export function PhysicalCard({ onPress, isHidden, children }: Props) {
  const ms = useMs()
  const theme = useDesignTokens()
  const { cta, text } = theme
  const borderRadius = ms(22)
  const card = [
    styles.card,
    {
      minHeight: feedCardHeight(ms),
      borderRadius,
      boxShadow: `0 ${ms(10)}px ${ms(16)}px ${rgbaOf(cta.orbShadow, 0.4)}`,
    },
  ]
  // The face clips the gradient and sheen to the round corners, while the shadow sits on the outer
  // box, where that clipping cannot cut it off.
  const parts = (
    <>
      <View style={[styles.face, { borderRadius, borderColor: rgbaOf(text.primary, 0.14) }]}>
        <V2Gradient css={cardFillCss(theme)} style={StyleSheet.absoluteFill} />
        <Sheen height="55%" />
      </View>
      <View style={[styles.content, { gap: ms(14), paddingVertical: ms(8), paddingHorizontal: ms(14) }]}>
        {children}
      </View>
    </>
  )
  if (!onPress) return <View style={card}>{parts}</View>
  return (
    <Control
      onPress={onPress}
      {...(isHidden && { focusable: false, tabIndex: -1 })}
      style={({ pressed }) => [card, pressed && styles.pressed]}
    >
      {parts}
    </Control>
  )
}

const styles = StyleSheet.create({
  card: { width: `${100 * CARD_SHARE}%`, alignSelf: 'center' },
  pressed: { opacity: 0.94, transform: [{ scale: 0.99 }] },
  face: {
    ...StyleSheet.absoluteFill,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
  },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center' },
})
