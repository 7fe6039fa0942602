// What the developer reads, exports and clears of a running app.
export { Buttons, Card, Lines } from './Card'
export { clearDownloads, clearHistory, clearStats } from './clearing'
export { EventTimeline, RecentLogs } from './HistoryCards'
export { PerformanceCard, type Statistics, StatisticsCard } from './StatisticsCards'
export { handleExportDiagnostics } from './shareDiagnostics'
export { STATE_CARDS } from './stateCards'
