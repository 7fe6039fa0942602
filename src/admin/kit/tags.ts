/** The names under which the console's areas write to the log. */
export const CONSOLE_TAG = '[DataSystemsScreen]'
export const FEED_TAG = '[AnnouncementsTab]'
