import { type BeatRecord, DeviceRecord, shapes } from '@/core'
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

/** The beats on the device whose sound the makers have replaced: the stored timing fits the new one alone. */
export async function findReplacedSounds(beats: readonly BeatRecord[]): Promise<BeatRecord[]> {
  await Promise.all([sources.load(), DownloadedBeatsManager.initialize()])
  const onDevice = beats.filter(({ beatId, url }) => url && DownloadedBeatsManager.isDownloaded(beatId))
  const known = sources.getState()
  const unnoted = onDevice.filter(({ beatId }) => !Object.hasOwn(known, beatId))
  if (unnoted.length) {
    const noted = Object.fromEntries(unnoted.map(({ beatId, url = '' }) => [beatId, url]))
    await sources.update(before => ({ ...noted, ...before }))
  }
  return onDevice.filter(({ beatId, url }) => sources.getState()[beatId] !== url)
}
