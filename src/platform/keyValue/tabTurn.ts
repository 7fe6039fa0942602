import { hearOthers, tellOthers } from './turnNumber'

/** Held by the tab that changes what is stored. */
const LOCK = 'lyrivo-storage'
/** Nobody needs this long: the tab that has the turn has been put to sleep. */
const LIMIT_MS = 3000

class Turn {
  begin = () => {}
  end = () => {}
  readonly begun = new Promise<void>(resolve => {
    this.begin = resolve
  })
  private readonly over = new Promise<void>(resolve => {
    this.end = resolve
  })
  private isMine = false

  constructor(onLost: () => void) {
    navigator.locks
      .request(LOCK, { signal: AbortSignal.timeout(LIMIT_MS) }, this.hold)
      .catch(async () => {
        if (!this.isMine) await navigator.locks.request(LOCK, { steal: true }, this.hold)
      })
      .catch(() => {}) // another tab could wait no longer, or there are no locks here
      .finally(() => {
        this.begin()
        onLost()
      })
  }

  private hold = async () => {
    this.isMine = true
    const last = await hearOthers()
    this.begin()
    await this.over
    await tellOthers(last)
  }
}

let turn: Turn | null = null
let running = 0
let isLeaving = false

/** The page may be gone as soon as everybody has heard of this: whatever still waits is written now. */
function leave() {
  isLeaving = true
  turn?.begin()
  setTimeout(() => {
    isLeaving = false
  })
}
addEventListener('pagehide', leave, true)
addEventListener('visibilitychange', () => document.hidden && leave(), true)

function take(): Turn {
  const mine = new Turn(() => {
    if (turn === mine) turn = null
  })
  return mine
}

/** Runs the work while no other tab does. Pages that are not secure have no locks and go ahead. */
export async function inTabTurn<T>(work: () => Promise<T>): Promise<T> {
  if (!navigator.locks) return work()
  running++
  try {
    turn ??= take()
    if (!isLeaving) await turn.begun
    return await work()
  } finally {
    if (--running === 0) {
      turn?.end()
      turn = null
    }
  }
}
