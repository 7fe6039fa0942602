import { Asset } from 'expo-asset'
import { ASSETS } from './assets'
import type { PackagedData } from './types'

export type { PackagedFile } from './types'

export const packagedData: PackagedData = {
  async read(file) {
    const response = await fetch(Asset.fromModule(ASSETS[file]()).uri)
    if (!response.ok) throw new Error(`The packed file "${file}" could not be read (${response.status})`)
    return response.arrayBuffer()
  },
}
