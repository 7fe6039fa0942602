import { useSyncExternalStore } from 'react'
import { AuditContext, FirestoreService } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { COMPLEXITY_VERSION, Logger, messageOf, Store } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { cloudLists } from './cloudLists'

const TAG = '[BackfillComplexity]'

interface State {
  isRunning: boolean
  done: number
  total: number
}

const tell = (title: string, message: string) => dialogs.ask({ title, message })

/** Writes into every list in use how complex it is by the present formula. */
class Rescoring extends Store<State> {
  constructor() {
    super(TAG, { isRunning: false, done: 0, total: 0 })
  }

  run = async (): Promise<void> => {
    if (this.state.isRunning) return
    const ids = ConsoleData.getState()
      .wordLists.filter(({ isFirebase, deletedAt }) => isFirebase && !deletedAt)
      .map(({ id }) => id)
    this.change({ isRunning: true, done: 0, total: ids.length })
    try {
      const errors = await this.writeAll(ids)
      await ConsoleData.refreshQuietly('wordList')
      const summary = [`Backfilled complexity on ${ids.length - errors.length}/${ids.length} list(s).`]
      if (errors.length > 0) summary.push('', 'Errors:', ...errors)
      Logger.info(TAG, summary.join('\n'))
      void tell('Complexity backfill', summary.join('\n'))
    } catch (error) {
      Logger.error(TAG, 'Backfill failed', error)
      void tell('Backfill failed', messageOf(error))
    }
    this.change({ isRunning: false })
  }

  /** One after another, all in one session, so that the audit log can take them back together. */
  private async writeAll(ids: readonly string[]): Promise<string[]> {
    const sessionId = AuditContext.newSessionId()
    const errors: string[] = []
    for (const id of ids) {
      await cloudLists()?.scoreLists([id])
      const list = cloudLists()?.getPack(id)
      if (list && !list.complexity) throw new Error('The rhyme dictionary is not ready yet. Try again later.')
      const score = {
        complexity: list?.complexity,
        complexityVersion: COMPLEXITY_VERSION,
        difficulty: list?.complexityLevel,
      }
      try {
        await FirestoreService.updateWordList(id, score, { sessionId, automatic: true })
      } catch (error) {
        errors.push(`${id}: ${messageOf(error)}`)
      }
      this.change({ done: this.state.done + 1 })
    }
    return errors
  }
}

export const rescoring = new Rescoring()

export const useRescoring = <Value>(pick: (state: State) => Value): Value =>
  useSyncExternalStore(rescoring.subscribe, () => pick(rescoring.getState()))
