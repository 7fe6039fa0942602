// What the first screen needs. It has a door of its own so that nothing else loads before it.
export { usePlayerBottomPadding, usePlayerSize } from '../player/PlayerStage'
export { SplashBall } from './SplashBall'
export { type StartUp, useStartUp } from './useStartUp'
