export { FadingLine } from './FadingLine'
export { FadingScroll } from './FadingScroll'
export { FADE } from './fade'
