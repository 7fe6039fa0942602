import { takeTurns } from '@/platform/clock'
import { files } from '@/platform/files'
import type { Documents, Texts } from './types'

export type { Documents, Texts } from './types'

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

/** A text waits beside its place until all that belong to it are written: to move it there takes no room. */
const NEXT = '.next'
const waitingFor = (key: string) => addressOf(key) + NEXT

/** What has been decided, though it may not stand in its place yet. */
interface Plan {
  written: string[]
  removed: string[]
}

const takeTurn = takeTurns()
/** Unknown until it has been looked for. */
let plan: Plan | null | undefined

/** An app that was closed between two files goes on where it stopped. */
async function finishPlan() {
  if (plan === undefined) plan = JSON.parse((await files.readText(planFile)) || 'null') as Plan | null
  if (!plan) return
  for (const key of plan.removed) await files.remove(addressOf(key))
  for (const key of plan.written) {
    const isWaiting = (await files.info(waitingFor(key))).exists
    if (isWaiting) await files.move(waitingFor(key), addressOf(key))
  }
  await files.remove(planFile)
  plan = null
}

/** One after another, so that nobody sees half of a change. */
const inTurn = <T>(work: () => Promise<T>): Promise<T> =>
  takeTurn(async () => {
    await finishPlan()
    return work()
  })

async function replaceTogether(changes: Texts) {
  const next: Plan = { written: [], removed: [] }
  for (const [key, text] of changes) next[text === null ? 'removed' : 'written'].push(key)
  try {
    for (const key of next.written) await files.writeText(waitingFor(key), changes.get(key) ?? '')
    await files.writeText(planFile, JSON.stringify(next))
  } catch (error) {
    await Promise.allSettled(next.written.map(key => files.remove(waitingFor(key))))
    if (next.written.length > 0) throw error // what makes room is not to need any
  }
  plan = next
  await finishPlan().catch(() => {}) // it holds, and the next turn tries again
}

const textOf = (key: string) => files.readText(addressOf(key))
const put = (key: string, text: string | null) =>
  text === null ? files.remove(addressOf(key)) : files.writeText(addressOf(key), text)

export const documents: Documents = {
  lasts: async () => true,
  read: key => inTurn(() => textOf(key)),
  readGroup: group =>
    inTurn(async () => {
      const found = new Map<string, string>()
      for (const file of await files.list(`${folder}${group}`)) {
        if (file.endsWith(NEXT)) continue
        const key = `${group}/${toName(file)}`
        found.set(key, (await textOf(key)) ?? '')
      }
      return found
    }),
  replace: (changes, seen = new Map()) =>
    inTurn(async () => {
      for (const [key, text] of seen) if ((await textOf(key)) !== text) return false
      if (changes.size > 1) await replaceTogether(changes)
      else for (const [key, text] of changes) await put(key, text)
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
