import { messageOf } from '@/core'
import { clock } from '@/platform/clock'
import { dialogs } from '@/platform/dialogs'
import { confirm } from './confirm'
import type { SaveOptions } from './types'
import { typing } from './typing'
import { WorkingCopy } from './WorkingCopy'

const SAVED_MS = 1500
const EXIT = 'Exit without saving'
const SAVE_AND_EXIT = 'Save and exit'
const UNREADABLE = 'Not saved: one of the fields cannot be read. It says why.'

/** The working copy of a record with its buttons: they ask, store, and say what went wrong. */
export class Editor<Draft extends object, Stored = Draft> extends WorkingCopy<Draft, Stored> {
  private isClosed = false
  private work: Promise<unknown> | null = null
  private leaving: Promise<boolean> | null = null
  private stopSavedTimer = () => {}

  /** Resolves once nothing is being saved or deleted. */
  settled = async (): Promise<void> => void (await this.work)

  /** The Save button. */
  save = async (): Promise<Stored | null> => {
    this.note('Save tapped')
    if (!this.isValid()) {
      this.note('Save blocked by validation:', this.state.error)
      return null
    }
    const question = this.options.saveQuestion?.(this.state.draft)
    if (question && !(await confirm(question))) return null
    return this.store()
  }

  /** Saves on the way to somewhere else, without the questions that this answers. Null when that failed. */
  saveNow = async (): Promise<Stored | null> => {
    await this.work
    if (!this.isValid()) return null
    const question = this.options.saveQuestion?.(this.state.draft)
    if (question?.isAlwaysAsked && !(await confirm(question))) return null
    let stored = await this.store()
    // The fields stay open meanwhile.
    while (stored && this.isDirty()) stored = this.isValid() ? await this.store() : null
    return stored
  }

  /** Stores the draft as it is. */
  store = ({ automatic } = { automatic: false }): Promise<Stored | null> =>
    this.run('Save failed', () => this.send(automatic))

  /** The Delete button. Its owner closes the editor. */
  remove = async (): Promise<void> => {
    const { deleteQuestion, onDelete } = this.options
    if (!onDelete) return
    this.note('Delete tapped')
    const question = deleteQuestion?.(this.state.draft)
    if (question && !(await confirm(question))) return
    await this.run('Delete failed', async () => {
      await onDelete()
      this.isGivenUp = true
    })
  }

  /** The Back button, and whatever else goes back. */
  leave = async (): Promise<void> => {
    if (!(await this.mayLeave())) return
    this.isClosed = true
    this.options.onCancel?.()
  }

  /** True when nothing would be lost, or the player has agreed to it. */
  mayLeave = (): Promise<boolean> => {
    this.leaving ??= this.askToLeave().finally(() => {
      this.leaving = null
    })
    return this.leaving
  }

  /** The way out has ended at another editor: what was typed here counts again. */
  stay = (): void => {
    this.isGivenUp = false
  }

  dispose = () => {
    this.isClosed = true
    this.stopSavedTimer()
  }

  /** Ends when the answer is there, or is called late; that one may still come. */
  private send(automatic: boolean): Promise<Stored> {
    const { draft: shown, isNew, sent } = this.state
    const draft = this.sendOff()
    return new Promise((resolve, reject) => {
      let mayBeStored = false
      const options: SaveOptions<Stored> = {
        automatic,
        isNew,
        wasSent: sent.length > 0,
        knows: this.recogniser(),
        onUnconfirmed(error) {
          mayBeStored = true
          reject(error)
        },
      }
      this.options
        .onSave(draft, options)
        .then(record => {
          this.take(record, draft)
          resolve(record)
        })
        .catch(error => {
          if (!mayBeStored) this.takeBack(draft, shown)
          reject(error)
        })
    })
  }

  protected noteArrival(record: Stored, isNewest: boolean) {
    if (this.isClosed) return
    if (isNewest) {
      this.stopSavedTimer()
      this.change({ isSaved: true })
      this.stopSavedTimer = clock.after(SAVED_MS, () => this.change({ isSaved: false }))
    }
    this.options.onStored?.(record)
  }

  private async askToLeave(): Promise<boolean> {
    await this.work
    if (!this.isDirty()) return true
    const name = this.options.nameOf?.(this.state.draft).trim() ?? ''
    const answer = await dialogs.ask({
      title: 'Exit without saving?',
      message: `You have unsaved changes${name && ` in "${name}"`} — you will lose your current edits.`,
      buttons: [
        { text: EXIT, style: 'destructive' },
        { text: SAVE_AND_EXIT, style: 'success' },
        { text: 'Do not exit', style: 'cancel' },
      ],
    })
    if (answer === SAVE_AND_EXIT) return (await this.saveNow()) !== null
    this.isGivenUp = answer === EXIT
    return this.isGivenUp
  }

  private note(what: string, ...details: unknown[]) {
    if (this.options.tag) console.log(`${this.options.tag} ${what}`, ...details)
  }

  private isValid(): boolean {
    typing.report()
    const error = this.unread.size ? UNREADABLE : this.options.validate?.(this.state.draft) || null
    this.change({ error })
    return error === null
  }

  /** One at a time; what fails is shown. */
  private async run<Result>(failure: string, work: () => Promise<Result>): Promise<Result | null> {
    if (this.state.isBusy) return null
    this.change({ isBusy: true, error: null })
    const running = work().catch(error => {
      this.change({ error: messageOf(error) || failure })
      return null
    })
    this.work = running
    const result = await running
    this.work = null
    this.change({ isBusy: false })
    return result
  }
}
