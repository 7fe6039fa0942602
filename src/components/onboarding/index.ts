// The first run: the age question, the welcome, and the way through the tutorial.
export { OnboardingFlow } from './OnboardingFlow'
export { StepText } from './steps/StepText'
export { TapStep } from './steps/TapStep'
export { AGE_QUESTION, TOO_YOUNG, useAgeGate } from './steps/useAgeGate'
