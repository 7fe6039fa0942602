import { documents } from '@/platform/documents'
import type { KeyValue } from './types'

/** Each record in a file of its own: none is lost with another, and none grows too large to be read. */
const addressOf = (key: string) => `records/${key}`

export const keyValue: KeyValue = {
  lasts: true,
  get: key => documents.read(addressOf(key)),
  async set(key, text) {
    await documents.replace(new Map([[addressOf(key), text]]))
  },
  async keys() {
    const records = await documents.readGroup('records')
    return [...records.keys()].map(address => address.slice(addressOf('').length))
  },
  async removeMany(keys) {
    await documents.replace(new Map(keys.map(key => [addressOf(key), null])))
  },
  // The app runs once.
  inTurn: work => work(),
  watch() {},
}
