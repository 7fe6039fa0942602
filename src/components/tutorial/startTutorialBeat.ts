import { playbackActions } from '@/components/playback'
import { PreferencesManager, unawaited } from '@/core'
import { BeatCatalogue } from '@/game'
import { packagedBeat } from '@/platform/packagedBeat'
import {
  BeatFileStore,
  BUNDLED_BEAT_IDS,
  ensureBundledBeatsOnDisk,
  RepeatMode,
  type Track,
  takeSound,
  trackOf,
} from '@/playback'

const [TUTORIAL_BEAT_ID] = BUNDLED_BEAT_IDS

async function findSound(beatId: string): Promise<string | null> {
  const path = BeatFileStore.getBeatPath(beatId)
  if (await BeatFileStore.holdsSound(path)) return path
  await ensureBundledBeatsOnDisk()
  if (await BeatFileStore.holdsSound(path)) return path
  const packaged = await packagedBeat.uri()
  return packaged && (await BeatFileStore.exists(packaged)) ? packaged : null
}

/** The built-in beat, also where the device has no room for it. Null when it cannot be had. */
export async function findTutorialBeat(): Promise<Track | null> {
  await BeatCatalogue.load()
  const beat = BeatCatalogue.find(TUTORIAL_BEAT_ID)
  const uri = beat && (await findSound(beat.beatId))
  return uri ? trackOf(beat, uri) : null
}

interface Options {
  isWanted: () => boolean
  /** The queue waits beneath it, untouched. */
  isGuest?: boolean
}

/** Plays the built-in beat, over and over. Answers null when there is none, or nobody wants it any more. */
export async function startTutorialBeat({ isWanted, isGuest = false }: Options): Promise<Track | null> {
  const beat = await findTutorialBeat()
  if (!beat || !isWanted()) return null
  if (isGuest) {
    unawaited(takeSound('tutorial', { ...beat, loop: true }))
    unawaited(playbackActions.play())
    return beat
  }
  await PreferencesManager.setPreference('playback', 'beatDuration', 'full')
  if (!isWanted()) return null
  playbackActions.setRepeatMode(RepeatMode.ONE)
  void playbackActions.setQueue([beat], { startIndex: 0, autoPlay: true })
  return beat
}
