import { Asset } from 'expo-asset'
import type { PackagedBeat } from './types'

export const packagedBeat: PackagedBeat = {
  async uri() {
    const asset = await Asset.fromModule(require('../../../assets/audio/ZLT007.mp3')).downloadAsync()
    return asset.localUri ?? asset.uri
  },
}
