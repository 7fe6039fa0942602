export { FadingLine } from './FadingLine'
export { FadingScroll } from './FadingScroll'
