import {
  AnalyticsManager,
  AuthService,
  type BeatRecord,
  DeviceRecord,
  FirestoreService,
  keepAsking,
  PreferencesManager,
  randomOrder,
  shapes,
} from '@/core'
import { BeatCatalogue } from '@/game'
import { audioFocus } from '@/platform/audioFocus'
import {
  BeatDownloads,
  DownloadedBeatsManager,
  ensureBundledBeatsOnDisk,
  HiddenBeatsManager,
  RepeatMode,
  type Track,
  trackOf,
  withBundledBeats,
} from '@/playback'
import { joinOnArrival } from './joinOnArrival'
import { playbackActions } from './playbackActions'

/** Says how far the start is, in words for the player. */
export type Tell = (status: string) => void

export const TAG = '[SplashScreen]'
const WEAK_CONNECTION = 'Connection weak — loading backup...'

/** Signs in, or goes on with what is on the device, and has the built-in beat ready. */
export async function connect(tell: Tell): Promise<void> {
  tell('Connecting...')
  const beat = ensureBundledBeatsOnDisk()
  try {
    await AuthService.ensureAuthenticated()
  } catch (error) {
    console.warn(`${TAG} Auth failed, proceeding with cached data:`, error)
    tell(WEAK_CONNECTION)
  }
  await beat
}

/** Holds until all of them have come: "Next" would only begin the built-in one again. */
const areFirstBeatsWanted = new DeviceRecord({ key: 'firstBeatsWanted', initial: false, shape: shapes.flag })

async function askForFirstBeats() {
  const { beats } = await BeatCatalogue.load()
  BeatDownloads.offer(beats)
  if (!BeatDownloads.isSated(beats)) throw new Error('Some of the first beats have not come yet')
  await areFirstBeatsWanted.update(() => false)
}

/** A first run: the newest beats are fetched while the tutorial runs. */
export async function downloadFirstBeats(): Promise<void> {
  void areFirstBeatsWanted.update(() => true)
  const { beats, error } = await BeatCatalogue.load()
  if (error) console.warn(`${TAG} Catalog fetch failed:`, error)
  // Whoever has deleted their data has kept the files.
  await DownloadedBeatsManager.verifyAgainstFileSystem(beats.map(({ beatId }) => beatId))
  const count = BeatDownloads.offer(beats)
  if (count > 0) AnalyticsManager.track('onboarding_beat_download_started', { beat_count: count })
  keepAsking(askForFirstBeats, { hasFailed: true })
}

/** At a later start, when the first run has ended before they had come. */
export async function downloadMissedBeats(): Promise<void> {
  await areFirstBeatsWanted.load()
  if (areFirstBeatsWanted.getState()) await downloadFirstBeats()
}

/** Those of the beats whose files are there. One that was there before, and has gone, is fetched again. */
async function findOnDevice(beats: readonly BeatRecord[]): Promise<Track[]> {
  const isOnDevice = ({ beatId }: BeatRecord) => DownloadedBeatsManager.isDownloaded(beatId)
  const known = beats.filter(isOnDevice)
  await DownloadedBeatsManager.verifyAgainstFileSystem(beats.map(({ beatId }) => beatId))
  BeatDownloads.renew(known.filter(beat => !isOnDevice(beat)))
  return beats.filter(isOnDevice).map(beat => trackOf(beat))
}

/** A returning player hears one of the downloaded beats at once, unless another tab sounds. */
export async function playDownloadedBeats(tell: Tell): Promise<void> {
  await PreferencesManager.setPreference('playback', 'beatDuration', 'full')
  await PreferencesManager.setPreference('playback', 'autoplay', true)
  playbackActions.setRepeatMode(RepeatMode.OFF)
  tell('Loading beats...')
  const { beats, published, error } = await BeatCatalogue.load()
  if (error) console.warn(`${TAG} Firestore fetch failed, using fallback:`, error)
  if (published.length === 0) tell(WEAK_CONNECTION)
  void FirestoreService.prefetchAllContent()
  const present = await findOnDevice(withBundledBeats(beats))
  const shown = present.filter(({ beatId = '' }) => !HiddenBeatsManager.has(beatId))
  const playable = shown.length > 0 ? shown : present
  if (playable.length > 0) {
    const autoPlay = !(await audioFocus.isInOtherTab())
    void playbackActions.setQueue([...randomOrder(playable)], { startIndex: 0, autoPlay })
  }
  joinOnArrival()
}
