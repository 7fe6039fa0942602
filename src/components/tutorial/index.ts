// The code that comes right after the first page: the start itself, and the tutorial's live steps.
export { startUp } from '@/components/playback'
export { completeTutorial } from './completeTutorial'
export { LIVE_STEPS } from './firstDesign/TutorialSteps'
export { LIVE_STEPS_V2 } from './LiveSteps'
export { TutorialBeat } from './TutorialBeat'
