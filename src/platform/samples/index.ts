import { decodeAudioData } from 'react-native-audio-api'
import { SAMPLE_RATE } from './sampleRate'
import type { ReadSamples } from './types'

export type { Samples } from './types'

export const readSamples: ReadSamples = url => decodeAudioData(url, SAMPLE_RATE)
