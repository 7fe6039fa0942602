import { dialogs } from '@/platform/dialogs'
import { NO_SOUND, PlaybackManager } from '@/playback'

/** A press on Play that stays silent says why. */
export async function heard<Result>(start: Promise<Result>): Promise<Result> {
  try {
    return await start
  } catch (error) {
    if (PlaybackManager.getCurrentTrack()) void dialogs.ask(NO_SOUND)
    throw error
  }
}
