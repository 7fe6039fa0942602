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
let mayBeUnfinished = true

async function carryOut(changes: Texts) {
  for (const [key, text] of changes) {
    await (text === null ? files.remove(addressOf(key)) : files.writeText(addressOf(key), text))
  }
}

/** An app that was closed between two files goes on where it stopped. */
async function finishPlan() {
  if (!mayBeUnfinished) return
  const plan = await files.readText(planFile)
  if (plan) {
    await carryOut(new Map(JSON.parse(plan)))
    await files.remove(planFile)
  }
  mayBeUnfinished = false
}

/** One after another, so that nobody sees half of a change. */
const inTurn = <T>(work: () => Promise<T>): Promise<T> => takeTurn(() => finishPlan().then(work))

export const documents: Documents = {
  read: key => inTurn(() => files.readText(addressOf(key))),
  readGroup: group =>
    inTurn(async () => {
      const found = new Map<string, string>()
      for (const file of await files.list(`${folder}${group}`)) {
        const text = await files.readText(`${folder}${group}/${file}`)
        if (text !== null) found.set(`${group}/${toName(file)}`, text)
      }
      return found
    }),
  replace: (changes, seen = new Map()) =>
    inTurn(async () => {
      for (const [key, text] of seen) if ((await files.readText(addressOf(key))) !== text) return false
      if (changes.size > 1) {
        await files.writeText(planFile, JSON.stringify([...changes]))
        mayBeUnfinished = true
        await finishPlan()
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
