import { SETTINGS } from '@/platform/build'
import { DAY_MS } from '@/platform/clock'
import { loadBuiltInWordLists } from '../../builtInWordLists'
import { DeviceRecord } from '../../storage/DeviceRecord'
import { number } from '../../storage/shapes'
import { CloudTime, type Fields } from '../types'
import { ACCOUNTS } from './accounts'

export type Collections = Record<string, Record<string, Fields>>

const firstStart = new DeviceRecord<number | null>({ key: 'firstStart', initial: null, shape: number })

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null
/** Addresses in the shipped content lie beside the beats. */
const isOwnAddress = (text: string) => /^(beats|artists)\/[\w-]+\.\w+(\?\d+)?$/.test(text)

/** A beat without an address does not show. */
const located = (path: string) => SETTINGS.beatsUrl && `${SETTINGS.beatsUrl}/${path}`

/** Those with an artist's picture tell of beats to download. */
const withoutBeats = (announcements: Record<string, Fields> = {}) =>
  Object.fromEntries(Object.entries(announcements).filter(([, { heroStyle }]) => heroStyle !== 'image'))

/** Midnight of the day on which the app was first opened: the content's dates count from it. */
async function firstDay(): Promise<number> {
  const today = Math.floor(Date.now() / DAY_MS) * DAY_MS
  await firstStart.load()
  if (firstStart.getState() === null) await firstStart.update(known => known ?? today)
  return Math.min(firstStart.getState() ?? today, today) // a day to come was noted while the clock was wrong
}

function complete(value: unknown, day: number): unknown {
  if (typeof value === 'string') return isOwnAddress(value) ? located(value) : value
  if (Array.isArray(value)) return value.map(item => complete(item, day))
  if (!isRecord(value)) return value
  if (typeof value.$day === 'number') return CloudTime.fromMs(day + value.$day * DAY_MS)
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, complete(field, day)]))
}

const byId = (documents: readonly { id: string }[]) =>
  Object.fromEntries(documents.map(document => [document.id, { ...document }]))

/** What a new app knows before anybody has changed anything. */
export async function loadStarterContent(): Promise<Collections> {
  const [day, content, wordLists, patterns] = await Promise.all([
    firstDay(),
    import('../../../../data/starter-content.json'),
    loadBuiltInWordLists(),
    import('../../../../data/patterns/rhyme-patterns.json'),
  ])
  const shipped = complete(content.default, day) as Collections
  return {
    ...shipped,
    ...(SETTINGS.beatsUrl ? {} : { announcements: withoutBeats(shipped.announcements) }),
    wordListsV2: byId(wordLists),
    patterns: byId(patterns.default as { id: string }[]),
    adminUsers: Object.fromEntries(ACCOUNTS.map(({ uid, email, admin }) => [uid, { email, ...admin }])),
  }
}
