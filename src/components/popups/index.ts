// What the app opens by itself, one after another.
export { ReviewPopupHost } from './ReviewPopupHost'
export { StreakAlertHost } from './StreakAlertHost'
