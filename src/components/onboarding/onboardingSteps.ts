import type { ComponentType } from 'react'
import type { OnboardingStepId } from '@/game'
import { AgeGateStepV2 } from './steps/AgeGateStepV2'
import { TutorialBallStepV2, TutorialEndRhymeStepV2, TutorialFillRowStepV2 } from './steps/NumberedStepsV2'
import { TutorialBasicsStepV2 } from './steps/TutorialBasicsStepV2'
import { TutorialIntroStepV2 } from './steps/TutorialIntroStepV2'

export interface OnboardingStep {
  id: OnboardingStepId
  Screen: ComponentType<{ onNext: () => void }>
  /** Its place among the numbered steps, from 0. These can be skipped. */
  dot?: number
}

export const ONBOARDING_STEPS_V2: readonly OnboardingStep[] = [
  { id: 'age_gate', Screen: AgeGateStepV2 },
  { id: 'tutorial_intro', Screen: TutorialIntroStepV2 },
  { id: 'tutorial_basics', Screen: TutorialBasicsStepV2 },
  { id: 'tutorial_ball', Screen: TutorialBallStepV2, dot: 0 },
  { id: 'tutorial_rhyme', Screen: TutorialEndRhymeStepV2, dot: 1 },
  { id: 'tutorial_fill', Screen: TutorialFillRowStepV2, dot: 2 },
]

/** Somebody who plays already has passed the age gate. */
export const REPLAY_STEPS_V2 = ONBOARDING_STEPS_V2.filter(({ id }) => id !== 'age_gate')
