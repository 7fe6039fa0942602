/*
 * Asks for the player's age and offers two answers, whose handling lies in useAgeGate. Once that
 * reports the player as too young, the question and both buttons give way to a plain message, and
 * this step then offers nothing more to press. The way onward is the onNext handed to the hook.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import {
  Control,
  fontSizes,
  GemButton,
  PLAY_FLOW_MAX_WIDTH,
  radii,
  ScrollView,
  spacing,
  useDesignTokens,
  useMs,
} from '@/design'
import { StepText } from './StepText'
import { AGE_QUESTION, TOO_YOUNG, useAgeGate } from './useAgeGate'

/** The length of the question's first line, in sizes of its letters. */
const LINE_LENGTH = 13.9

export function AgeGateStepV2({ onNext }: { onNext: () => void }) {
  const ms = useMs()
  const { surface } = useDesignTokens()
  const { width } = useWindowDimensions()
  const { isTooYoung, confirm, refuse } = useAgeGate(onNext)

  if (isTooYoung) {
    return (
      <ScrollView contentContainerStyle={styles.step}>
        <StepText role="alert" size="xl" style={styles.text}>
          {TOO_YOUNG}
        </StepText>
      </ScrollView>
    )
  }
  // The question's letters shrink on narrow screens so that its first line still fits. With 278
  // points left between the margins, 278 / 13.9 allows a size of 20, and the smaller of that and
  // the scaled design size is used.
  return (
    <ScrollView contentContainerStyle={styles.step}>
      <StepText
        role="heading"
        aria-level={1}
        weight="bold"
        style={{
          fontSize: Math.min(ms(fontSizes.xl), (width - 2 * spacing.xl) / LINE_LENGTH),
          marginBottom: ms(56),
        }}
      >
        {AGE_QUESTION}
      </StepText>
      <View style={styles.answers}>
        <GemButton title="I am 13 or older" onPress={confirm} />
        <Control
          onPress={refuse}
          gap={{ y: spacing.lg }}
          style={({ pressed }) => [
            styles.answer,
            { backgroundColor: surface.chipInactive, borderColor: surface.chipInactiveBorder },
            pressed && styles.pressed,
          ]}
        >
          <StepText weight="medium" size="md" variant="secondary">
            I am under 13
          </StepText>
        </Control>
      </View>
    </ScrollView>
  )
}

/**
 * flexGrow centres a short step on the screen and still lets a taller one scroll. The answers take
 * 72% of the width, and their limit is the same share of PLAY_FLOW_MAX_WIDTH, so the proportion
 * holds up to that width and the buttons stop growing beyond it.
 */
const styles = StyleSheet.create({
  step: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: spacing.screenEdge },
  text: { paddingHorizontal: spacing.screenEdge },
  answers: { width: '72%', maxWidth: 0.72 * PLAY_FLOW_MAX_WIDTH, gap: spacing.lg },
  answer: { borderWidth: 1, borderRadius: radii.gem, paddingVertical: 16, paddingHorizontal: 24 },
  pressed: { opacity: 0.8 },
})
