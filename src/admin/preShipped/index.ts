// The console's area "Pre-shipped Content": which word lists and patterns come with the app.
export { PreShippedContentTab } from './PreShippedContentTab'
