// Choosers for the parts of a home-feed card. Each hands back what was chosen, and nothing when it is closed.
export { CategoryPicker } from './CategoryPicker'
export { CTAEditor } from './CTAEditor'
export { HeroActionMenu } from './HeroActionMenu'
export { HeroGradientEmojiPicker } from './HeroGradientEmojiPicker'
export { HeroStylePicker } from './HeroStylePicker'
