// The store of the app's sound and pictures: listing it, and choosing from it.
export {
  isAudioKey,
  isFolderMarker,
  isImageKey,
  isPdfKey,
  joinPrefix,
  splitR2Key,
} from './keys'
export { clearedArtists, MediaChecks, type RightsStatus } from './MediaChecks'
export {
  findAllOrphanFiles,
  findMissingFolders,
  findOrphanFilesForArtist,
  findOrphanFolders,
  type R2OrphanFile,
  RESERVED_R2_FOLDERS,
  urlFilename,
} from './orphans'
export { R2MediaPicker, type R2PickedFile } from './R2MediaPicker'
export { R2OrphanBanner } from './R2OrphanBanner'
export { R2OrphanList } from './R2OrphanList'
export { invalidateR2Cache, listR2, uploadR2 } from './r2Client'
export type { R2File, R2Listing } from './types'
