// The content that the console's areas share: loaded when it opens, read anew when somebody asks.
export { ConsoleData, type ConsoleState, NOT_LOADED } from './ConsoleData'
export type { ConsoleList, PatternSummary } from './consoleLists'
export { idFault } from './idFault'
export { noteChange } from './noteChange'
export { saveOver } from './saveOver'
export { UnlessUnread } from './UnlessUnread'
export { useFeedDocuments } from './useFeedDocuments'
