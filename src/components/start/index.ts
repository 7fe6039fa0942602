// What the first page needs. It has a door of its own so that nothing else loads before it.
export { AppStart, type StartCode, useAppStart, useStartCode } from './AppStart'
export { firstPage } from './firstPage'
export { arrivesMeanwhile, firstRoute, isNewcomer } from './newcomer'
export { SplashBall } from './SplashBall'
