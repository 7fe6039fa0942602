import { playbackActions } from '@/components/playback'
import { type BeatRecord, PreferencesManager, unawaited } from '@/core'
import { BeatCatalogue } from '@/game'
import { packagedBeat } from '@/platform/packagedBeat'
import {
  BeatFileStore,
  BUNDLED_BEAT_IDS,
  ensureBundledBeatsOnDisk,
  RepeatMode,
  type RepeatModeName,
  takeSound,
  trackOf,
} from '@/playback'

const [TUTORIAL_BEAT_ID] = BUNDLED_BEAT_IDS

async function findBeat(): Promise<BeatRecord | undefined> {
  await BeatCatalogue.load()
  return BeatCatalogue.find(TUTORIAL_BEAT_ID)
}

async function findSound(beatId: string): Promise<string | null> {
  const path = BeatFileStore.getBeatPath(beatId)
  if (await BeatFileStore.holdsSound(path)) return path
  await ensureBundledBeatsOnDisk()
  return (await BeatFileStore.holdsSound(path)) ? path : packagedBeat.uri()
}

interface Options {
  isWanted: () => boolean
  /** The queue waits beneath it, untouched. */
  isGuest?: boolean
  repeats?: RepeatModeName
}

/** Plays the built-in beat, over and over. Answers null when there is none, or nobody wants it any more. */
export async function startTutorialBeat({
  isWanted,
  isGuest = false,
  repeats = RepeatMode.ONE,
}: Options): Promise<BeatRecord | null> {
  const beat = await findBeat()
  const uri = beat && (await findSound(beat.beatId))
  if (!uri || !isWanted()) return null
  if (isGuest) {
    unawaited(takeSound('tutorial', { ...trackOf(beat, uri), loop: true }))
    unawaited(playbackActions.play())
    return beat
  }
  await PreferencesManager.setPreference('playback', 'beatDuration', 'full')
  if (!isWanted()) return null
  playbackActions.setRepeatMode(repeats)
  void playbackActions.setQueue([trackOf(beat, uri)], { startIndex: 0, autoPlay: true })
  return beat
}
