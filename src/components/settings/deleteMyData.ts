import { confirmDialog } from '@/components/editor'
import { playbackActions } from '@/components/playback'
import { AnalyticsManager, AuthService, Logger, StorageService } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { restart } from '@/platform/restart'
import { BeatDownloadQueueManager } from '@/playback'

const isCertain = async () =>
  (await confirmDialog({
    title: 'Delete My Data',
    message:
      'This will permanently delete all your app data, settings, and your anonymous account. Videos saved to your photo library will not be affected.',
    confirmText: 'Yes, delete my data',
    destructive: true,
  })) &&
  (await confirmDialog({
    title: 'Are you absolutely sure?',
    message: 'This cannot be undone. All your preferences and your account will be permanently deleted.',
    confirmText: 'Delete everything',
    destructive: true,
  }))

/** Nobody signed in is nothing to delete. */
async function deleteAccount(): Promise<boolean> {
  const { isKnown, user } = AuthService.getState()
  if (isKnown && !user) return true
  try {
    await AuthService.deleteAccount()
    return true
  } catch (error) {
    Logger.error('[Settings]', 'Account not deleted', error)
    return false
  }
}

/** Asks twice, then leaves the app as it was when it was new. Meanwhile nobody may use it: `cover` is told. */
export async function deleteMyData(cover: (isCovered: boolean) => void): Promise<void> {
  if (!(await isCertain())) return
  cover(true)
  // What still plays or arrives would write into the cleared store.
  BeatDownloadQueueManager.clear()
  await playbackActions.stop().catch(() => {}) // nothing was loaded
  await AnalyticsManager.setEnabled(false)
  if (!(await StorageService.clear())) {
    cover(false)
    await dialogs.tell('Error', 'Something went wrong. Please try again.')
    return
  }
  if (!(await deleteAccount())) {
    cover(false)
    await dialogs.tell(
      'Your data is deleted',
      'Your anonymous account could not be reached and still exists. Nothing of yours is left on this device, and nothing leads back to it.',
    )
  }
  await restart()
}
