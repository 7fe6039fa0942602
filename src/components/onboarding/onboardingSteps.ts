import type { ComponentType } from 'react'
import type { OnboardingStepId } from '@/game'
import { AgeGateStepV2 } from './steps/AgeGateStepV2'
import { LiveStepV2 } from './steps/LiveStepV2'
import { TutorialBasicsStepV2 } from './steps/TutorialBasicsStepV2'
import { TutorialIntroStepV2 } from './steps/TutorialIntroStepV2'

export interface StepProps {
  id: OnboardingStepId
  onNext: () => void
}

export interface OnboardingStep {
  id: OnboardingStepId
  Screen: ComponentType<StepProps>
  /** Its place among the numbered steps, from 0. These can be skipped. */
  dot?: number
}

export const ONBOARDING_STEPS_V2: readonly OnboardingStep[] = [
  { id: 'age_gate', Screen: AgeGateStepV2 },
  { id: 'tutorial_intro', Screen: TutorialIntroStepV2 },
  { id: 'tutorial_basics', Screen: TutorialBasicsStepV2 },
  { id: 'tutorial_ball', Screen: LiveStepV2, dot: 0 },
  { id: 'tutorial_rhyme', Screen: LiveStepV2, dot: 1 },
  { id: 'tutorial_fill', Screen: LiveStepV2, dot: 2 },
]

/** Somebody who plays already has passed the age gate. */
export const REPLAY_STEPS_V2 = ONBOARDING_STEPS_V2.filter(({ id }) => id !== 'age_gate')
