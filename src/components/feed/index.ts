// News on the home screen: announcements, and reminders that the app makes itself.
export { HomeFeedCarouselV2 } from './HomeFeedCarouselV2'
