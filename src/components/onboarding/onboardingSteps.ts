import type { ComponentType } from 'react'
import type { OnboardingStepId } from '@/game'
import { AgeGateStepV2 } from './steps/AgeGateStepV2'
import { LiveStep } from './steps/LiveStep'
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
  /** Its end is only counted as that of the whole tutorial. */
  endsUntold?: true
}

export const ONBOARDING_STEPS_V2: readonly OnboardingStep[] = [
  { id: 'age_gate', Screen: AgeGateStepV2 },
  { id: 'tutorial_intro', Screen: TutorialIntroStepV2 },
  { id: 'tutorial_basics', Screen: TutorialBasicsStepV2 },
  { id: 'tutorial_ball', Screen: LiveStep, dot: 0 },
  { id: 'tutorial_rhyme', Screen: LiveStep, dot: 1 },
  { id: 'tutorial_fill', Screen: LiveStep, dot: 2 },
]

/** The first design's, led by the mascot. */
export const ONBOARDING_STEPS: readonly OnboardingStep[] = [
  { id: 'age_gate', Screen: LiveStep },
  { id: 'tutorial_intro', Screen: LiveStep, dot: 0 },
  { id: 'tutorial_ball', Screen: LiveStep, dot: 1 },
  { id: 'tutorial_rhyme', Screen: LiveStep, dot: 2 },
  { id: 'tutorial_fill', Screen: LiveStep, dot: 3 },
  { id: 'tutorial_infinite', Screen: LiveStep, dot: 4, endsUntold: true },
]
