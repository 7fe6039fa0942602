import { messageOf, Store } from '@/core'
import { clock } from '@/platform/clock'
import { dialogs } from '@/platform/dialogs'
import { confirm, type Question } from './confirm'
import { withOwnTexts, withTyped } from './mergeDrafts'
import { typing } from './typing'

const SAVED_MS = 1500
const EXIT = 'Exit without saving'
const SAVE_AND_EXIT = 'Save and exit'
const UNREADABLE = 'Not saved: one of the fields cannot be read. It says why.'

export interface EditorState<Draft> {
  draft: Draft
  /** A save or a deletion is on its way. */
  isBusy: boolean
  /** For a moment after each save. */
  isSaved: boolean
  error: string | null
  /** Counts what was put in place of the draft: fields then forget what was typed. */
  opening: number
}

export interface SaveOptions<Draft> {
  /** Nobody asked for it. */
  automatic: boolean
  /** What the draft was when it was opened, or saved the last time. */
  before: Draft
  /** What was sent since then, and may be stored although no answer has come. */
  sent?: readonly Draft[]
  /** To be told when no answer came for long. A late one still counts. */
  onUnconfirmed?: (error: Error) => void
}

export interface EditorOptions<Draft extends object, Stored> {
  /** Under it the console tells what the buttons do. */
  tag?: string
  /** What is edited; null for something new. */
  record: Stored | null
  toDraft: (record: Stored | null) => Draft
  /** What the question before leaving calls it: several editors may be open. */
  nameOf?: (draft: Draft) => string
  /** Given it, the editor follows no other record: its owner may hear late that a save has made a new one. */
  idOf?: (draft: Draft) => string
  /** `record` is stored nowhere yet, so that leaving would lose it. */
  isUnsaved?: boolean
  /** What of a draft counts as a change; all of it when left out. */
  contentOf?: (draft: Draft) => unknown
  /** The first reason why the draft cannot be stored, or nothing. */
  validate?: (draft: Draft) => string | null | undefined
  /** What the Save button asks first, if anything. */
  saveQuestion?: (draft: Draft) => Question
  /** Gives something new the id under which it is sent. It keeps that until the id is refused. */
  withId?: (draft: Draft) => Draft
  /** Answers with the record as it is stored now. What it rejects with is shown. */
  onSave: (draft: Draft, options: SaveOptions<Draft>) => Promise<Stored>
  /** Gets each answer that still counts here, and may put it into the editor: what was typed since stays. */
  onStored?: (stored: Stored) => void
  deleteQuestion?: (draft: Draft) => Question
  onDelete?: () => Promise<void>
  /** Closes the editor. */
  onCancel?: () => void
  /** What is typed without it is only a try, and nobody is asked about it. */
  canSave?: boolean
}

/** The changed fields alone: as they are, and as they were. */
export interface TypedText<Draft> {
  draft: Partial<Draft>
  before: Partial<Draft>
}

const pick = <Draft extends object>(from: Partial<Draft>, keys: readonly (keyof Draft)[]) =>
  Object.fromEntries(keys.map(key => [key, from[key]])) as Partial<Draft>

/** The working copy of a record, until it is stored. */
export class Editor<Draft extends object, Stored = Draft> extends Store<EditorState<Draft>> {
  private original: Draft
  /** Something was typed that could be saved then, whatever right is left now. */
  private isTyped: boolean
  /** Somebody has agreed to lose it, and is on the way out. */
  private isGivenUp = false
  private lastStored: Stored | null = null
  private unconfirmed: readonly Draft[] = []
  /** The latest one. Its answer counts, however late it comes. */
  private saving: symbol | null = null
  private work: Promise<unknown> | null = null
  private readonly unreadable = new Set<object>()
  private leaving: Promise<boolean> | null = null
  private stopSavedTimer = () => {}

  constructor(public options: EditorOptions<Draft, Stored>) {
    const draft = options.toDraft(options.record)
    super('[Editor]', { draft, isBusy: false, isSaved: false, error: null, opening: 0 })
    this.original = options.isUnsaved ? options.toDraft(null) : draft
    this.isTyped = Boolean(options.isUnsaved)
  }

  edit = (changes: Partial<Draft> | ((draft: Draft) => Partial<Draft>)): void => {
    typing.goOn()
    const { draft } = this.state
    if (this.options.canSave !== false) this.isTyped = true
    this.isGivenUp = false
    this.change({ draft: { ...draft, ...(typeof changes === 'function' ? changes(draft) : changes) } })
  }

  /** Takes another record in place of what is here. */
  open = (record: Stored | null): void => {
    if (this.state.isBusy) return void this.work?.then(() => this.open(record))
    const isOwnAnswer = record !== null && record === this.lastStored
    this.lastStored = null
    // Its owner hands back what a save has just answered: it is here already, with what was typed since.
    if (isOwnAnswer) return
    this.saving = null
    this.unconfirmed = []
    const { toDraft, isUnsaved } = this.options
    const draft = toDraft(record)
    this.original = isUnsaved ? toDraft(null) : draft
    this.replace(draft)
    this.isTyped = Boolean(isUnsaved)
  }

  /** Told by each field whether it can read what was typed. */
  noteField = (field: object, isReadable: boolean): void => {
    if (isReadable) this.unreadable.delete(field)
    else this.unreadable.add(field)
    if (!isReadable && this.options.canSave !== false) this.isTyped = true
  }

  /** Shows what is stored by now, unless that would take the place of changed text. */
  follow = (record: Stored | null): void => {
    if (this.isDirty()) return
    const { idOf = () => '', toDraft } = this.options
    const draft = toDraft(record)
    if (idOf(draft) !== idOf(this.original)) return
    const isShown = this.isOriginal(this.state.draft) && this.isOriginal(draft)
    if (!isShown) this.open(record)
  }

  /** Resolves once nothing is being saved or deleted. */
  settled = async (): Promise<void> => void (await this.work)

  /** Whether leaving now would lose something. */
  isDirty = (): boolean => {
    typing.report()
    return this.hasEdits()
  }

  /** As `isDirty`, but leaves alone the field that has the keyboard. */
  hasEdits = (): boolean =>
    this.isTyped && !this.isGivenUp && (this.unreadable.size > 0 || !this.isOriginal(this.state.draft))

  /** What is another than it was when the record was opened, or saved the last time. */
  typed = (): TypedText<Draft> => {
    const { draft } = this.state
    const changed = this.keysOfChanges(draft, Object.keys(draft))
    return { draft: pick(draft, changed), before: pick(this.original, changed) }
  }

  /** Goes on with what `typed` gave. What others have changed there since is not replaced unasked. */
  resume = ({ draft, before }: TypedText<Draft>): void => {
    const changed = this.keysOfChanges(draft, Object.keys({ ...before, ...draft })) // JSON has no undefined
    this.original = { ...this.original, ...pick(before, changed) }
    this.edit(pick(draft, changed))
  }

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
    return !question?.isAlwaysAsked || (await confirm(question)) ? this.store() : null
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
    this.saving = null
    const { draft, error } = this.state
    // All fields are drawn anew for it.
    if (draft !== this.original || error || this.unreadable.size > 0) this.replace(this.original)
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
    this.saving = null
    this.stopSavedTimer()
  }

  /** Ends when the answer is there, or is called late; that one may still come. */
  private send(automatic: boolean): Promise<Stored> {
    const { withId, onSave } = this.options
    let shown = this.state.draft
    const sent = withId?.(shown) ?? shown
    const saving = Symbol('save')
    this.saving = saving
    return new Promise((resolve, reject) => {
      const onUnconfirmed = (error: Error) => {
        if (this.saving === saving) {
          this.unconfirmed = [...this.unconfirmed, sent]
          this.change({ draft: withTyped(sent, shown, this.state.draft) })
          shown = sent
        }
        reject(error)
      }
      const options = { automatic, before: this.original, sent: this.unconfirmed, onUnconfirmed }
      onSave(sent, options)
        .then(stored => {
          if (this.saving === saving) this.take(stored, shown)
          resolve(stored)
        })
        .catch(reject)
    })
  }

  /** `shown` is what stood in the fields when it was sent. */
  private take(stored: Stored, shown: Draft) {
    this.saving = null
    this.unconfirmed = []
    this.lastStored = stored
    this.original = withOwnTexts(this.options.toDraft(stored), shown)
    this.change({ draft: withTyped(this.original, shown, this.state.draft), error: null })
    this.showSaved()
    this.options.onStored?.(stored)
  }

  private replace(draft: Draft) {
    this.unreadable.clear()
    this.isTyped = false
    this.isGivenUp = false
    this.change({ draft, error: null, opening: this.state.opening + 1 })
  }

  private keysOfChanges(draft: Partial<Draft>, keys: string[]) {
    return (keys as (keyof Draft)[]).filter(key => {
      const [now, before] = [draft[key], this.original[key]]
      return now !== before && JSON.stringify(now) !== JSON.stringify(before)
    })
  }

  private isOriginal(draft: Draft): boolean {
    const { contentOf = (draft: Draft) => draft } = this.options
    if (draft === this.original) return true
    return JSON.stringify(contentOf(draft)) === JSON.stringify(contentOf(this.original))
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
    const error = this.unreadable.size ? UNREADABLE : this.options.validate?.(this.state.draft) || null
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

  private showSaved() {
    this.stopSavedTimer()
    this.change({ isSaved: true })
    this.stopSavedTimer = clock.after(SAVED_MS, () => this.change({ isSaved: false }))
  }
}
