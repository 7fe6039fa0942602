// Beats on their way to the device.
export { DownloadQueueIndicator } from './DownloadQueueIndicator'
export { useBeatDownloadQueue } from './useBeatDownloadQueue'
