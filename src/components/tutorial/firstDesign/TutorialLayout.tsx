/*
 * Lays out a tutorial step with its texts, an optional picture and the mascot in a scrolling part,
 * and the mascot's line and the button fixed beneath it. Whether children are passed decides both
 * the order of the texts and the size of the mascot.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PLAY_FLOW_MAX_WIDTH, ScrollView, ThemedButton, ThemedText, useMs } from '@/design'
import { VoccoCharacter, type VoccoPose } from './VoccoCharacter'

interface Props {
  heading: ReactNode
  body?: string
  belowMascot?: string
  pose: VoccoPose
  buttonLabel?: string
  onNext: () => void
  /** What the step shows; the welcome shows the mascot alone. */
  children?: ReactNode
}

/** A step of the first design's tutorial, told by the mascot. */
export function TutorialLayout({ heading, body, belowMascot, pose, buttonLabel, onNext, children }: Props) {
  const ms = useMs()
  // With a picture the body stands above the heading and the mascot is medium; without one the
  // body follows the heading and the mascot is full size. Only undefined counts as no picture, so
  // a null child would still select the first arrangement.
  const hasPicture = children !== undefined
  const bodyText = body ? (
    <ThemedText variant="secondary" font="body" size="3xl" style={styles.centred}>
      {body}
    </ThemedText>
  ) : null
  return (
    <View style={styles.step}>
      <ScrollView contentContainerStyle={styles.told}>
        <View style={styles.texts}>
          {hasPicture && bodyText}
          <ThemedText
            role="heading"
            aria-level={1}
            font="heading"
            weight="medium"
            size="3xl"
            style={styles.centred}
          >
            {heading}
          </ThemedText>
          {!hasPicture && bodyText}
        </View>
        {children}
        <View style={[styles.rest, { minHeight: ms(60) }]}>
          <View style={styles.mascot}>
            <VoccoCharacter pose={pose} size={hasPicture ? 'medium' : 'full'} style={styles.fitting} />
          </View>
        </View>
      </ScrollView>
      {belowMascot ? (
        <ThemedText variant="secondary" font="body" size="3xl" style={styles.centred}>
          {belowMascot}
        </ThemedText>
      ) : null}
      <ThemedButton
        variant="cta"
        size="lg"
        shape="pill"
        onPress={onNext}
        style={[styles.button, { minWidth: ms(200) }, WITHOUT_GLOW]}
      >
        {buttonLabel ?? 'Continue'}
      </ThemedButton>
    </View>
  )
}

/**
 * Comes last in the button's styles, so that it wins over the others.
 */
const WITHOUT_GLOW = { boxShadow: 'none' }

/**
 * The mascot is positioned absolutely within the remaining space, so its own height never
 * lengthens the scrolled content. When the texts and picture fill the screen, the minimum height
 * still leaves it a strip, and maxHeight makes it fit in there.
 */
const styles = StyleSheet.create({
  step: { flex: 1, width: '100%', maxWidth: PLAY_FLOW_MAX_WIDTH, alignSelf: 'center', gap: 16 },
  told: { flexGrow: 1, paddingTop: '7%', gap: 16 },
  texts: { gap: 12, paddingHorizontal: 24 },
  centred: { textAlign: 'center' },
  // What the texts and the picture leave, however large the mascot would be.
  rest: { flexGrow: 1, flexBasis: 0 },
  mascot: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  fitting: { maxHeight: '100%' },
  button: { alignSelf: 'center', marginBottom: 16 },
})
