import { Asset } from 'expo-asset'
import { File } from 'expo-file-system'
import { ASSETS } from './assets'
import type { PackagedData } from './types'

export type { PackagedFile } from './types'

export const packagedData: PackagedData = {
  async read(file) {
    const { localUri } = await Asset.fromModule(ASSETS[file]()).downloadAsync()
    if (!localUri) throw new Error(`The packed file "${file}" is missing`)
    return new File(localUri).arrayBuffer()
  },
}
