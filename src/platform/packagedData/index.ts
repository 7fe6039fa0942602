import { Asset } from 'expo-asset'
import { files } from '@/platform/files'
import { ASSETS } from './assets'
import type { PackagedData, PackagedFile } from './types'

export type { PackagedFile } from './types'

async function uriOf(file: PackagedFile): Promise<string> {
  const { localUri } = await Asset.fromModule(ASSETS[file]()).downloadAsync()
  if (!localUri) throw new Error(`The packed file "${file}" is missing`)
  return localUri
}

export const packagedData: PackagedData = {
  read: async file => files.bytes(await uriOf(file)),
  readPart: async (file, start, end) => files.bytes(await uriOf(file), start, end),
  async keep() {}, // an installed app has its files
}
