import { AuditContext, FirestoreService, leftText, runThrough } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { CloudRefusal, COMPLEXITY_VERSION, Logger, messageOf, Store } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { cloudLists } from '@/words'

const TAG = '[BackfillComplexity]'

interface State {
  /** Seldom needed, so a button in the console's header folds it out. */
  isOffered: boolean
  isRunning: boolean
  done: number
  total: number
}

/** Refused while nobody can know it. */
async function scoreOf(id = '') {
  await cloudLists()?.scoreLists([id])
  const list = cloudLists()?.getPack(id)
  if (list && !list.complexity) {
    throw new CloudRefusal('impossible', 'The rhyme dictionary is not ready yet. Try again later.')
  }
  return {
    complexity: list?.complexity,
    complexityVersion: COMPLEXITY_VERSION,
    difficulty: list?.complexityLevel,
  }
}

/** Writes into every list in use how complex it is by the present formula. */
class Rescoring extends Store<State> {
  /** What the last run could not reach. */
  private left: readonly string[] = []

  constructor() {
    super(TAG, { isOffered: false, isRunning: false, done: 0, total: 0 })
  }

  offer = (isOffered: boolean) => this.change({ isOffered })

  run = async (): Promise<void> => {
    if (this.state.isRunning) return
    const inUse = ConsoleData.getState()
      .wordLists.filter(({ isFirebase, deletedAt }) => isFirebase && !deletedAt)
      .map(({ id }) => id)
    const rest = inUse.filter(id => this.left.includes(id))
    const ids = rest.length > 0 ? rest : inUse
    this.change({ isRunning: true, done: 0, total: ids.length })
    try {
      await scoreOf(ids[0])
      const run = await this.writeAll(ids)
      this.left = run.left
      const errors = run.refused.map(({ item, error }) => `${item}: ${messageOf(error)}`)
      await ConsoleData.refreshQuietly('wordList')
      const summary = [`Backfilled complexity on ${run.done}/${ids.length} list(s).`]
      if (run.left.length > 0) summary.push(leftText(run))
      if (errors.length > 0) summary.push('', 'Errors:', ...errors)
      Logger.info(TAG, summary.join('\n'))
      void dialogs.tell('Complexity backfill', summary.join('\n'))
    } catch (error) {
      Logger.error(TAG, 'Backfill failed', error)
      void dialogs.tell('Backfill failed', messageOf(error))
    }
    this.change({ isRunning: false })
  }

  /** One after another, all in one session, so that the audit log can take them back together. */
  private writeAll(ids: readonly string[]) {
    const sessionId = AuditContext.newSessionId()
    const write = async (id: string) => {
      await FirestoreService.updateWordList(id, await scoreOf(id), { sessionId, automatic: true })
    }
    return runThrough(['wordList'], ids, write, done => this.change({ done }))
  }
}

export const rescoring = new Rescoring()
