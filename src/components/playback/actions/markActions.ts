/*
 * Remembers favorites, hidden beats and downloads by handing each request to the manager in
 * charge. The two toggles do more: they leave a note and tell the player when the change was not
 * saved, and the one for hiding also keeps the queue in step. The other entries are the managers'
 * own functions or thin wrappers.
 */
import { DownloadedBeatsManager, FavoritesManager, HiddenBeatsManager, QueueManager } from '@/playback'
import { tellNotSaved } from '../tellNotSaved'
import { note } from './note'

/** What is remembered of single beats. */
export const markActions = {
  async toggleFavorite(beatId: string) {
    note('TOGGLE_FAVORITE', { beatId })
    if (!(await FavoritesManager.toggle(beatId))) tellNotSaved('favorites')
  },
  addFavorite: FavoritesManager.add,
  removeFavorite: FavoritesManager.remove,
  getFavorites: FavoritesManager.getAll,
  isFavorite: FavoritesManager.has,
  async toggleHidden(beatId: string) {
    note('TOGGLE_HIDDEN', { beatId })
    // Once it is shown again, it would join the app's own queue anew.
    if (HiddenBeatsManager.has(beatId)) QueueManager.keepBeat(beatId)
    if (!(await HiddenBeatsManager.toggle(beatId))) tellNotSaved('hidden beats')
    // Asked anew after the toggle, since the same press hides or shows: only a beat that is now
    // hidden leaves the queue.
    if (HiddenBeatsManager.has(beatId)) QueueManager.removeBeat(beatId) // nobody wants to hear it now
  },
  addHidden: HiddenBeatsManager.add,
  removeHidden: HiddenBeatsManager.remove,
  getHiddenBeats: HiddenBeatsManager.getAll,
  isHidden: HiddenBeatsManager.has,
  isDownloaded: DownloadedBeatsManager.isDownloaded,
  markDownloaded: DownloadedBeatsManager.markDownloaded,
  clearDownloadedBeatsCache: () => DownloadedBeatsManager.clearAll(),
  markNotDownloaded: DownloadedBeatsManager.markNotDownloaded,
  verifyDownloads: (beatIds: readonly string[]) => DownloadedBeatsManager.verifyAgainstFileSystem(beatIds),
}
