import { Asset } from 'expo-asset'
import { ASSETS } from './assets'
import type { PackagedData } from './types'

export type { PackagedFile } from './types'

export const packagedData: PackagedData = {
  read: file =>
    new Promise((resolve, reject) => {
      const fail = (why: string) => reject(new Error(`The packed file "${file}" could not be read: ${why}`))
      // `fetch` hands megabytes over in many small pieces, each on the page's own thread: it takes twice as long.
      const request = new XMLHttpRequest()
      request.responseType = 'arraybuffer'
      request.onload = () => (request.status === 200 ? resolve(request.response) : fail(`${request.status}`))
      request.onerror = () => fail('no connection')
      request.open('GET', Asset.fromModule(ASSETS[file]()).uri)
      request.send()
    }),
}
