import { takeTurns } from '@/platform/clock'
import { files } from '@/platform/files'
import type { Documents, Texts } from './types'

export type { Texts } from './types'

const folder = `${files.documentDirectory}documents/`
/** Stands here while several files are being replaced. */
const planFile = `${folder}plan.json`

const listeners = new Set<(keys: readonly string[]) => void>()

// A name may hold what no file name does.
const toFileName = (name: string) =>
  name.replace(/[^\w-]/gu, sign => `~${sign.codePointAt(0)?.toString(16)}~`)
const toName = (file: string) =>
  file.replace(/~([0-9a-f]+)~/g, (_, code) => String.fromCodePoint(Number.parseInt(code, 16)))

function addressOf(key: string) {
  const [group, ...name] = key.split('/')
  return `${folder}${group}/${toFileName(name.join('/'))}`
}

const takeTurn = takeTurns()
/** What has been decided, but does not stand in its own files yet. Unknown until it has been looked for. */
let plan: Texts | null = null

/** An app that was closed between two files goes on where it stopped. */
async function finishPlan() {
  plan ??= new Map(JSON.parse((await files.readText(planFile)) || '[]'))
  if (plan.size === 0) return
  await carryOut(plan)
  await files.remove(planFile)
  plan = new Map()
}

async function carryOut(changes: Texts) {
  for (const [key, text] of changes) {
    await (text === null ? files.remove(addressOf(key)) : files.writeText(addressOf(key), text))
  }
}

/** One after another, so that nobody sees half of a change. A full device can still be read. */
const inTurn = <T>(work: (unfinished: Texts) => Promise<T>): Promise<T> =>
  takeTurn(async () => {
    await finishPlan().catch(error => {
      if (!plan) throw error
    })
    return work(plan ?? new Map())
  })

const textOf = async (key: string, unfinished: Texts) =>
  unfinished.has(key) ? (unfinished.get(key) ?? null) : files.readText(addressOf(key))

export const documents: Documents = {
  lasts: async () => true,
  read: key => inTurn(unfinished => textOf(key, unfinished)),
  readGroup: group =>
    inTurn(async unfinished => {
      const names = (await files.list(`${folder}${group}`)).map(file => `${group}/${toName(file)}`)
      const planned = [...unfinished.keys()].filter(key => key.startsWith(`${group}/`))
      const found = new Map<string, string>()
      for (const key of new Set([...names, ...planned])) {
        const text = await textOf(key, unfinished)
        if (text !== null) found.set(key, text)
      }
      return found
    }),
  replace: (changes, seen = new Map()) =>
    inTurn(async unfinished => {
      for (const [key, text] of seen) if ((await textOf(key, unfinished)) !== text) return false
      if (unfinished.size > 0) await finishPlan()
      if (changes.size > 1) {
        const isRemoval = [...changes.values()].every(text => text === null)
        await files.writeText(planFile, JSON.stringify([...changes])).catch(error => {
          if (!isRemoval) throw error // what makes room is not to need any
        })
        plan = changes
        await finishPlan().catch(() => {}) // it holds, and is finished once there is room
      } else {
        await carryOut(changes)
      }
      for (const listener of listeners) listener([...changes.keys()])
      return true
    }),
  subscribe(listener) {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}
