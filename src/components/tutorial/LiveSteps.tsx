/*
 * Defines three tutorial steps, each of which fills the same layout with its own words and a grid
 * of bars, and lists them by step id. Whoever shows a step looks its component up by id and passes
 * onNext, which goes on to the layout unchanged. Two steps show a fixed pattern, while the third
 * gets its bars from a hook.
 */
import type { ComponentType } from 'react'
import { Text } from 'react-native'
import { italicFace } from '@/design'
import type { OnboardingStepId } from '@/game'
import { InfographicTutorialLayoutV2 } from './InfographicTutorialLayoutV2'
import { OnboardingTutorialVisualizer } from './OnboardingTutorialVisualizer'
import { TUTORIAL_BALL_PATTERN, TUTORIAL_FILL_COMBINATIONS, TUTORIAL_RHYME_PATTERN } from './tutorialBars'
import { useLinesInTurn } from './useLinesInTurn'

interface StepProps {
  onNext: () => void
}

function TutorialBallStepV2({ onNext }: StepProps) {
  return (
    <InfographicTutorialLayoutV2
      stepNumber={1}
      heading="Follow the ball as it bounces to the beat."
      body="There are 4 beats in every bar."
      buttonLabel="Next"
      onNext={onNext}
    >
      <OnboardingTutorialVisualizer bars={TUTORIAL_BALL_PATTERN} />
    </InfographicTutorialLayoutV2>
  )
}

/**
 * The body is a node here and not a string, because a single word in it takes the italic face.
 */
function TutorialEndRhymeStepV2({ onNext }: StepProps) {
  return (
    <InfographicTutorialLayoutV2
      stepNumber={2}
      heading="Land a rhyme at the end of each line."
      body={
        <>
          Say the rhyme word <Text style={{ fontFamily: italicFace }}>right</Text> as the ball lands on it.
        </>
      }
      buttonLabel="Next"
      onNext={onNext}
    >
      <OnboardingTutorialVisualizer bars={TUTORIAL_RHYME_PATTERN} />
    </InfographicTutorialLayoutV2>
  )
}

/**
 * The bars come from a hook, so the grid shows whichever line the hook gives at the moment.
 */
function TutorialFillRowStepV2({ onNext }: StepProps) {
  const bars = useLinesInTurn(TUTORIAL_FILL_COMBINATIONS)
  return (
    <InfographicTutorialLayoutV2
      stepNumber={3}
      heading="Fill in the blanks, freestyle the rest."
      body={'The possibilities are endless!\nBe creative, and have fun.'}
      buttonLabel="Start rapping"
      onNext={onNext}
    >
      <OnboardingTutorialVisualizer bars={bars} />
    </InfographicTutorialLayoutV2>
  )
}

/**
 * Partial, because not every step id needs a component here: a lookup may give undefined, and the
 * caller has to expect that.
 */
export const LIVE_STEPS_V2: Partial<Record<OnboardingStepId, ComponentType<StepProps>>> = {
  tutorial_ball: TutorialBallStepV2,
  tutorial_rhyme: TutorialEndRhymeStepV2,
  tutorial_fill: TutorialFillRowStepV2,
}
