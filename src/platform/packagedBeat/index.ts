import { Asset } from 'expo-asset'
import type { PackagedBeat } from './types'

async function addressOf(module: number): Promise<string> {
  const asset = await Asset.fromModule(module).downloadAsync()
  return asset.localUri ?? asset.uri
}

export const packagedBeat: PackagedBeat = {
  uri: () => addressOf(require('../../../assets/audio/ZLT007.mp3')),
  syncBeat: () => addressOf(require('../../../assets/audio/syncBeat100bpm.mp3')),
}
