// What every part of the app stands on: logging, events, storage, preferences, shared records. No React.
export { AnalyticsManager } from './analytics/AnalyticsManager'
export { loadBuiltInWordLists } from './builtInWordLists'
export { callSafely } from './callSafely'
export { AuthService } from './cloud/AuthService'
export { applyWrite, type CloudMutation } from './cloud/applyWrite'
export { getCloud, staysOnDevice } from './cloud/getCloud'
export {
  type CloudQuery,
  CloudRefusal,
  CloudTime,
  type CloudUser,
  type CloudWrite,
  DELETE_FIELD,
  type Fields,
  SERVER_TIME,
} from './cloud/types'
export { ArtistService } from './content/ArtistService'
export { LONGEST_READ_MS } from './content/CachedList'
export { FirestoreService } from './content/FirestoreService'
export { newestReading } from './content/newestReading'
export { loadOfflineFirst } from './content/offlineFirst'
export { idFieldOf, recordOf } from './content/storedRecords'
export {
  compareVersions,
  getCurrentViewer,
  isNewRelease,
  isVisibleToViewer,
  normalizeReleaseDate,
  type Viewer,
} from './content/visibility'
export { counted } from './counted'
export { AppLifecycleManager } from './device/AppLifecycleManager'
export { DevMode } from './device/DevMode'
export { MetricKitReporter } from './device/MetricKitReporter'
export { UserIdentity } from './device/UserIdentity'
export type { HistoryEventName } from './events/AppEvents'
export { EventBus } from './events/EventBus'
export type { EventEntry } from './events/EventHistory'
export { factLine } from './factLine'
export { inAlphabet } from './inAlphabet'
export { jsonOf } from './jsonOf'
export { keepAsking } from './keepAsking'
export { type LogEntry, Logger, LogLevel } from './log/Logger'
export { messageOf } from './messageOf'
export { accentedText, plainText } from './plainText'
export {
  DEFAULT_PREFERENCES,
  type PreferenceCategory,
  type Preferences,
} from './preferences/defaults'
export { PreferencesManager } from './preferences/PreferencesManager'
export { BaseProvider } from './providers/BaseProvider'
export { type ProviderInfo, ProviderManager } from './providers/ProviderManager'
export { randomOrder } from './randomOrder'
export type { ArtistRecord, BeatContent, BeatRecord, NamedBeat, TrackTiming } from './records'
export { Store } from './Store'
export { DeviceRecord } from './storage/DeviceRecord'
export { StorageService } from './storage/StorageService'
export type { Shape } from './storage/shapes'
export * as shapes from './storage/shapes'
export { textSearch } from './textSearch'
export { plainDigits, typedNumber } from './typedNumber'
export { unawaited } from './unawaited'
export { within } from './within'
export * from './wordLists'
