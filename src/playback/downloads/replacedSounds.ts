import { type BeatRecord, DeviceRecord, shapes } from '@/core'
import { BeatFileStore } from '../beats/BeatFileStore'
import { DownloadedBeatsManager } from '../beats/DownloadedBeatsManager'

type Sources = Readonly<Record<string, string>>

/** From which address each beat on the device came. */
const sources = new DeviceRecord<Sources>({
  key: 'beatSources',
  initial: {},
  shape: shapes.mapOf(shapes.text),
})

export const noteSource = (beatId: string, url: string) =>
  sources.update(known => ({ ...known, [beatId]: url }))

/**
 * Takes the beats off the device whose sound the makers have replaced: the stored timing fits the new one alone.
 * Answers with those beats.
 */
export async function dropReplacedSounds(beats: readonly BeatRecord[]): Promise<BeatRecord[]> {
  await Promise.all([sources.load(), DownloadedBeatsManager.initialize()])
  const onDevice = beats.filter(({ beatId, url }) => url && DownloadedBeatsManager.isDownloaded(beatId))
  const known = sources.getState()
  const unnoted = onDevice.filter(({ beatId }) => !Object.hasOwn(known, beatId))
  if (unnoted.length) {
    const noted = Object.fromEntries(unnoted.map(({ beatId, url = '' }) => [beatId, url]))
    await sources.update(before => ({ ...noted, ...before }))
  }
  const replaced = onDevice.filter(({ beatId, url }) => sources.getState()[beatId] !== url)
  for (const { beatId } of replaced) {
    await BeatFileStore.deletePath(BeatFileStore.getBeatPath(beatId))
    await DownloadedBeatsManager.markNotDownloaded(beatId)
  }
  return replaced
}
