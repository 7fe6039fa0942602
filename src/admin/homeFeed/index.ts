// The console's area "Home Feed": announcements, and what the app posts by itself.
export { AnnouncementsTab } from './AnnouncementsTab'
