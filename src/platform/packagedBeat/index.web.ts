import type { PackagedBeat } from './types'

export const packagedBeat: PackagedBeat = {
  uri: async () => require('../../../assets/audio/ZLT007.mp3'),
  syncBeat: async () => require('../../../assets/audio/syncBeat100bpm.mp3'),
}
