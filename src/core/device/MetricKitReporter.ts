import { Logger } from '../log/Logger'

/** Would pass the system's own crash and hang reports on; neither Android nor browsers offer them. */
export const MetricKitReporter = {
  initialize() {
    Logger.debug('[MetricKitReporter]', 'MetricKit not available on this platform/build — skipping')
  },
  isAvailable: () => false,
  flushPendingReports: async (): Promise<readonly unknown[]> => [],
  destroy() {},
}
