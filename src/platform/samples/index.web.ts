import { SAMPLE_RATE } from './sampleRate'
import type { ReadSamples } from './types'

export type { Samples } from './types'

export const readSamples: ReadSamples = async url => {
  const response = await fetch(url)
  return new OfflineAudioContext(1, 1, SAMPLE_RATE).decodeAudioData(await response.arrayBuffer())
}
