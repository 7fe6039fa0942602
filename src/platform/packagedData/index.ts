import { Asset } from 'expo-asset'
import { files } from '@/platform/files'
import { ASSETS } from './assets'
import type { PackagedData, PackagedFile } from './types'

/** The package reads the whole file each time that it is asked for the address. */
const addresses = new Map<PackagedFile, Promise<string>>()

function addressOf(file: PackagedFile): Promise<string> {
  const address = addresses.get(file) ?? findAddress(file)
  addresses.set(file, address)
  return address
}

async function findAddress(file: PackagedFile): Promise<string> {
  const { localUri } = await Asset.fromModule(ASSETS[file]()).downloadAsync()
  if (!localUri) throw new Error(`The packed file "${file}" is missing`)
  return localUri
}

async function readPart(file: PackagedFile, start?: number, end?: number): Promise<ArrayBuffer> {
  try {
    return await files.bytes(await addressOf(file), start, end)
  } catch {
    addresses.delete(file) // the system takes such copies away when it needs room
    return files.bytes(await addressOf(file), start, end)
  }
}

export const packagedData: PackagedData = {
  read: readPart,
  readPart,
  async keep() {}, // an installed app has its files
}
