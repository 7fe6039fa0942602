// How the app looks: sizes, window classes, route names. Nothing of the game's rules.
export { Control, type ControlProps } from './kit/Control'
export { createMotion, type Motion, Moving, useReducedMotion } from './motion'
export { Overlay } from './overlays/Overlay'
export { type Box, placeBox } from './overlays/placeBox'
export { GAMEPLAY_ROUTES, type RouteName, type RouteParams, type ScreenProps } from './routes'
export { applyScaling, moderateScale, ms, type ScalableTheme, scale } from './scaling'
export {
  BREAKPOINTS,
  type Breakpoint,
  breakpointOf,
  FRAME_HEIGHT,
  FRAME_WIDTH,
  useFrameDimensions,
  useResponsiveLayout,
  WebPhoneFrame,
} from './window'
