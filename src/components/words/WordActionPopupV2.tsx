/*
 * Shows a card with a word and a lookup button beside the place where the word stands, with a
 * caret pointing at it. The parent owns the state: a word opens the popup, null closes it, and
 * presses only report back through the callbacks. The height measured at layout is fed back into
 * `placeWordPopup`, so the position is worked out again once the real size is known.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import {
  AppIcon,
  Backdrop,
  type Box,
  OutlinedButtonV2,
  Overlay,
  parseLinearGradient,
  radii,
  rgbaOf,
  spacing,
  ThemedTextV2,
  useCloseOnResize,
  useDesignTokens,
  useLast,
  V2Gradient,
} from '@/design'
import { CARET_WIDTH, placeWordPopup } from './placeWordPopup'

export interface WordPopupState {
  word: string
  /** Where the word stands in the window. */
  anchor: Box
  /** The dictionary is about to open. Until then nothing below may be pressed. */
  isLeaving?: boolean
}

export interface WordPopupProps {
  /** Null shows nothing. */
  state: WordPopupState | null
  onViewWord: (word: string) => void
  onDismiss: () => void
}

/** Until it has been measured. */
const USUAL_HEIGHT = 105

/** What can be done with a word, beside the word itself. */
export function WordActionPopupV2({ state, onViewWord, onDismiss }: WordPopupProps) {
  const { screen } = useDesignTokens()
  const window = useWindowDimensions()
  // The anchor is in window coordinates, which no longer fit after a resize.
  useCloseOnResize(state !== null, onDismiss)
  // Covers card and caret together, as `onLayout` sits on the view around both.
  const [height, setHeight] = useState(USUAL_HEIGHT)
  // `state` decides whether the overlay is visible, `shown` what it draws. So there is still a
  // word to draw while the overlay closes.
  const shown = useLast(state)
  if (!shown) return null

  const { word, anchor, isLeaving } = shown
  // Card and backdrop go at once, but the overlay stays up until the parent sets the state to
  // null.
  if (isLeaving) {
    return (
      <Overlay visible={state !== null} onRequestClose={onDismiss}>
        {null}
      </Overlay>
    )
  }
  // What is left in `place` goes straight into the popup's style. The caret is drawn on the side
  // that faces the word: below the card if the popup is above it, else on top.
  const { isAbove, caretLeft, ...place } = placeWordPopup({ anchor, height, window })
  return (
    <Overlay visible={state !== null} onRequestClose={onDismiss} role="dialog" label={word || '(empty)'}>
      <Backdrop color={rgbaOf(screen.scrim, 0.5)} onPress={onDismiss} />
      <View onLayout={event => setHeight(event.nativeEvent.layout.height)} style={[styles.popup, place]}>
        {!isAbove && <Caret points="up" left={caretLeft} />}
        <Card word={word} onViewWord={() => onViewWord(word)} />
        {isAbove && <Caret points="down" left={caretLeft} />}
      </View>
    </Overlay>
  )
}

function Card({ word, onViewWord }: { word: string; onViewWord: () => void }) {
  const { cta, screen } = useDesignTokens()
  // The gradient comes first, so that the word and the button are drawn over it.
  return (
    <View style={[styles.card, { borderColor: cta.accentBright }]}>
      <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
      <ThemedTextV2 verbatim font="display" weight="semibold" size="md" numberOfLines={1} style={styles.word}>
        {word || '(empty)'}
      </ThemedTextV2>
      <OutlinedButtonV2 onPress={onViewWord} style={styles.action}>
        <AppIcon name="search" size={16} color={cta.accentBright} />
        <ThemedTextV2 variant="accent" font="display" weight="semibold" size="md">
          Lookup word
        </ThemedTextV2>
      </OutlinedButtonV2>
    </View>
  )
}

/** Two triangles: the card's border and, within it, the card's lower colour. */
function Caret({ points, left }: { points: 'up' | 'down'; left: number }) {
  const { cta, screen } = useDesignTokens()
  // The last colour of the gradient lets a caret at the lower edge blend into the card. The
  // scrim's colour stands in if no gradient can be read.
  const fill = parseLinearGradient(screen.sheetBackground)?.colors.at(-1) ?? screen.scrim
  const edge = points === 'up' ? 'borderBottom' : 'borderTop'
  // A view without size shows only its borders. With transparent sides the third one is a triangle
  // half as high as wide: a width of 20 gives a height of 10.
  const triangle = (width: number, color: string) => ({
    borderLeftWidth: width / 2,
    borderRightWidth: width / 2,
    [`${edge}Width`]: width / 2,
    [`${edge}Color`]: color,
  })
  return (
    <View style={[styles.caret, { marginLeft: left }, styles[points]]}>
      <View style={[styles.triangle, triangle(CARET_WIDTH, cta.accentBright)]} />
      <View style={[styles.triangle, styles[`${points}Inner`], triangle(CARET_WIDTH - 3, fill)]} />
    </View>
  )
}

/**
 * The caret overlaps the card by this much, so that its fill covers the card's border where they
 * meet. The inner triangle is narrower by 3, twice this value, and shifted by it to stay centred;
 * change them together.
 */
const BORDER = 1.5

const styles = StyleSheet.create({
  popup: { position: 'absolute' },
  card: { gap: spacing.md, padding: 8, borderWidth: BORDER, borderRadius: radii.surface, overflow: 'hidden' },
  word: { textAlign: 'center', textTransform: 'uppercase', letterSpacing: 1 },
  action: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.md,
    borderRadius: 8,
  },
  caret: { width: CARET_WIDTH, height: CARET_WIDTH / 2, zIndex: 1 },
  up: { marginBottom: -BORDER },
  down: { marginTop: -BORDER },
  triangle: {
    position: 'absolute',
    width: 0,
    height: 0,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  upInner: { left: BORDER, top: BORDER },
  downInner: { left: BORDER, top: 0 },
})
