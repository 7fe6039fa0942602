/*
 * Defines the steps of this design and lists them by step id, together with the age gate, which
 * brings a layout of its own. The others fill the mascot's layout with words, a pose and mostly a
 * grid of bars. Two grids show fixed patterns, one changes its lines through a hook, and the last
 * is paged by the player, with the line number kept in the step's own state.
 */
import { type ComponentType, useMemo, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Control, italicFace, ThemedText, useTheme } from '@/design'
import type { OnboardingStepId } from '@/game'
import { OnboardingTutorialVisualizer } from '../OnboardingTutorialVisualizer'
import {
  combinationToBars,
  TUTORIAL_BALL_PATTERN,
  TUTORIAL_FILL_COMBINATIONS,
  TUTORIAL_INFINITE_COMBINATIONS,
  TUTORIAL_RHYME_PATTERN,
} from '../tutorialBars'
import { useLinesInTurn } from '../useLinesInTurn'
import { AgeGateStep } from './AgeGateStep'
import { TutorialLayout } from './TutorialLayout'

interface StepProps {
  onNext: () => void
}

/**
 * Passes no children, which gives the full-size mascot and puts the body under the heading.
 */
function TutorialIntroStep({ onNext }: StepProps) {
  return (
    <TutorialLayout
      pose="waving"
      heading="Welcome to the Lyrivo"
      body="The fastest way to master freestyle rap."
      belowMascot="Let me teach you the basics"
      buttonLabel="Begin"
      onNext={onNext}
    />
  )
}

function TutorialBallStep({ onNext }: StepProps) {
  return (
    <TutorialLayout
      pose="pointing"
      heading="Follow the ball as it bounces to the beat"
      body={'There are 4 beats in a "bar" of music'}
      onNext={onNext}
    >
      <OnboardingTutorialVisualizer bars={TUTORIAL_BALL_PATTERN} />
    </TutorialLayout>
  )
}

/**
 * JSX drops the line break after the nested text, so the explicit space is what keeps the two
 * sentences apart.
 */
function TutorialEndRhymeStep({ onNext }: StepProps) {
  return (
    <TutorialLayout
      pose="micHold"
      heading={
        <>
          <ThemedText variant="secondary" font="body" size="3xl">
            Rhyming words are placed at the end of each bar.
          </ThemedText>{' '}
          Try to say the rhyme words <Text style={{ fontFamily: italicFace }}>right</Text> when the ball lands
          on them!
        </>
      }
      onNext={onNext}
    >
      <OnboardingTutorialVisualizer bars={TUTORIAL_RHYME_PATTERN} />
    </TutorialLayout>
  )
}

/**
 * The hook is called within the JSX, which is fine as long as this is reached on every render: it
 * must not move behind a condition.
 */
function TutorialFillRowStep({ onNext }: StepProps) {
  return (
    <TutorialLayout pose="armsOut" heading="Your job is the FREESTYLE the rest!" onNext={onNext}>
      <OnboardingTutorialVisualizer bars={useLinesInTurn(TUTORIAL_INFINITE_COMBINATIONS)} />
    </TutorialLayout>
  )
}

function TutorialInfiniteStep({ onNext }: StepProps) {
  // An index into the fill combinations, which the arrows keep between 0 and count - 1. It starts
  // again at the first line whenever the step is mounted.
  const [line, setLine] = useState(0)
  const { colors, spacing } = useTheme()
  const count = TUTORIAL_FILL_COMBINATIONS.length
  // The memo hands the grid the same array until the line changes, so the grid's own memo can hold
  // too.
  const bars = useMemo(() => combinationToBars(TUTORIAL_FILL_COMBINATIONS[line] ?? ''), [line])
  // Adding count before the remainder keeps the index from going negative, as % keeps the sign in
  // JavaScript. With 5 lines, going back from 0 gives (0 - 1 + 5) % 5 = 4, and going on from 4
  // gives (4 + 1 + 5) % 5 = 0. The list must not be empty, or the result is NaN.
  const arrow = (sign: string, label: string, by: number) => (
    <Control
      label={label}
      onPress={() => setLine((line + by + count) % count)}
      style={{ paddingHorizontal: spacing.md, paddingVertical: spacing.xl }}
    >
      <ThemedText font="heading" size="3xl" style={{ color: colors.text.link }}>
        {sign}
      </ThemedText>
    </Control>
  )
  return (
    <TutorialLayout
      pose="jumpYay"
      heading="Be creative, and have fun!"
      body="There are endless combinations!"
      buttonLabel="Let's go!"
      onNext={onNext}
    >
      <View style={styles.row}>
        {arrow('<', 'Previous line', -1)}
        <View style={styles.grid}>
          <OnboardingTutorialVisualizer bars={bars} />
        </View>
        {arrow('>', 'Next line', 1)}
      </View>
    </TutorialLayout>
  )
}

/** The first design's steps. */
export const LIVE_STEPS: Partial<Record<OnboardingStepId, ComponentType<StepProps>>> = {
  age_gate: AgeGateStep,
  tutorial_intro: TutorialIntroStep,
  tutorial_ball: TutorialBallStep,
  tutorial_rhyme: TutorialEndRhymeStep,
  tutorial_fill: TutorialFillRowStep,
  tutorial_infinite: TutorialInfiniteStep,
}

/**
 * The grid takes the width that the two arrows leave.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  grid: { flex: 1 },
})
