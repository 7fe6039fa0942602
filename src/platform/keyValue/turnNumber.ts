import { heldLocks } from '@/platform/tabLocks'

/**
 * Tabs hear of a lock at once, but of what another has stored only some time later. So each turn has a number, which
 * is stored last and names a lock: whoever can read that number here can read all the rest as well.
 */
const NUMBER = '@Lyrivo:turn'
/** How long the lock tells of it. */
const TOLD_FOR_MS = 5000
/** For a number that never arrives, because somebody has emptied the store. */
const LIMIT_MS = 3000

const numberHere = () => Number(localStorage.getItem(NUMBER))

const arrivalOf = (number: number) =>
  new Promise<void>(resolve => {
    const end = () => {
      removeEventListener('storage', look)
      resolve()
    }
    const look = () => {
      if (numberHere() >= number) end()
    }
    addEventListener('storage', look)
    setTimeout(end, LIMIT_MS)
  })

/** Resolves to the last turn's number, once all that was stored by then has arrived in this tab. */
export async function hearOthers(): Promise<number> {
  const names = (await heldLocks()).filter(name => name.startsWith(NUMBER))
  const last = Math.max(numberHere(), ...names.map(name => Number(name.slice(NUMBER.length))))
  if (numberHere() < last) await arrivalOf(last)
  return last
}

/** Resolves when every tab can know that another turn is over. */
export async function tellOthers(last: number): Promise<void> {
  const name = `${NUMBER}${last + 1}`
  localStorage.setItem(NUMBER, String(last + 1))
  await new Promise<void>((resolve, reject) => {
    const hold = () => {
      resolve()
      return new Promise(over => setTimeout(over, TOLD_FOR_MS))
    }
    navigator.locks.request(name, hold).catch(reject)
  })
}
