// The first run: the age question, the welcome, and the way through the tutorial.
export { OnboardingFlowV2 } from './OnboardingFlowV2'
export { StepText } from './steps/StepText'
export { TapStep } from './steps/TapStep'
