// The first run: the age question and the tutorial.
export { OnboardingFlowV2 } from './OnboardingFlowV2'
