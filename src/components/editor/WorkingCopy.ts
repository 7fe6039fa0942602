import { Store } from '@/core'
import { uuid } from '@/platform/uuid'
import { contentText } from './contentText'
import { withOwnTexts, withTyped } from './mergeDrafts'
import type { EditorOptions, EditorState, Kept } from './types'
import { typing } from './typing'

const pick = <Draft extends object>(from: Partial<Draft>, keys: readonly (keyof Draft)[]) =>
  Object.fromEntries(keys.map(key => [key, from[key]])) as Partial<Draft>

/**
 * What an editor knows of its record are three versions: as it is stored, as it was sent, and as it stands here. All
 * rules of what counts as changed, and by whom, follow from them.
 */
export abstract class WorkingCopy<Draft extends object, Stored> extends Store<EditorState<Draft>> {
  /** Under it, what is typed here is kept. */
  readonly id = uuid()
  /** Something was typed that could be saved then, whatever right is left now. */
  private isTyped: boolean
  /** Somebody has agreed to lose it, and is on the way out. */
  protected isGivenUp = false
  /** What is stored, without the blanks and empty rows that the fields keep after a save. */
  private plain: Draft
  /** What was sent of the text that stands here. It may have taken the place of something sent before. */
  private own = new WeakSet<Draft>()
  /** The last that was sent, whatever has become of it. */
  private newest?: Draft
  /** Fields whose text the draft lacks: it is still being typed, or cannot be read. */
  protected readonly unread = new Set<object>()
  /** Versions never change, and long lists take a while to compare. */
  private readonly texts = new WeakMap<Draft, string | undefined>()

  constructor(public options: EditorOptions<Draft, Stored>) {
    const { record, isNew = false, begun, toDraft } = options
    const stored = toDraft(record)
    const draft = { ...stored, ...begun }
    const still = { isBusy: false, isSaved: false, error: null, opening: 0 }
    super('[Editor]', { draft, stored, sent: [], isNew: isNew || record === null, ...still })
    this.plain = stored
    this.isTyped = begun !== undefined
  }

  /** Told of each record that holds what was sent from here, and whether that is the newest. */
  protected abstract noteArrival(record: Stored, isNewest: boolean): void

  edit = (changes: Partial<Draft> | ((draft: Draft) => Partial<Draft>)): void => {
    typing.goOn()
    this.noteTyping()
    const { draft } = this.state
    this.change({ draft: { ...draft, ...(typeof changes === 'function' ? changes(draft) : changes) } })
  }

  /** Told by each field whether the draft has the text that stands in it. */
  noteField = (field: object, isRead: boolean): void => {
    if (isRead) return void this.unread.delete(field)
    this.unread.add(field)
    this.noteTyping()
  }

  private noteTyping() {
    if (this.options.canSave !== false) this.isTyped = true
    this.isGivenUp = false
  }

  /** Whether leaving now would lose something. */
  isDirty = (): boolean => {
    typing.report()
    return this.hasEdits()
  }

  /** As `isDirty`, but leaves alone the field that has the keyboard. */
  hasEdits = (): boolean => {
    if (!this.isTyped || this.isGivenUp) return false
    const { draft, stored, sent } = this.state
    return this.unread.size > 0 || [stored, ...sent].some(version => !this.isSame(version, draft))
  }

  /** Learns what is stored by now. It shows, unless that would take the place of changed text. */
  follow = (record: Stored): void => {
    const found = this.options.toDraft(record)
    if (this.isSame(found, this.state.stored)) return
    const arrived = this.state.sent.findLast(version => this.isSame(version, found))
    if (arrived) this.take(record, arrived)
    else if (!this.hasEdits()) this.show(found)
  }

  /** Learns that the record is stored no more: what stands here is all that is left of it. */
  followEnd = (): void => {
    if (this.state.isNew) return
    this.isTyped = true
    this.plain = this.options.toDraft(null)
    this.change({ stored: this.plain, isNew: true })
  }

  /** Shows what is stored in place of what was typed. */
  drop = (): void => this.show(this.plain)

  /** Shows a field without the blanks and empty rows that it has kept after a save, unless it was changed since. */
  tidy = (field: keyof Draft): void => {
    const { draft, stored } = this.state
    if (draft[field] !== stored[field] || stored[field] === this.plain[field]) return
    const plain = { [field]: this.plain[field] } as Partial<Draft>
    this.change({ draft: { ...draft, ...plain }, stored: { ...stored, ...plain } })
  }

  private show(draft: Draft) {
    this.plain = draft
    this.unread.clear()
    this.isTyped = false
    this.isGivenUp = false
    this.own = new WeakSet()
    this.change({ draft, stored: draft, error: null, opening: this.state.opening + 1 })
  }

  /** Begins a save. Answers with what is sent, a version of its own also when nothing was typed since the last. */
  protected sendOff(): Draft {
    const { withId = (draft: Draft) => draft } = this.options
    const draft = { ...withId(this.state.draft) }
    this.own.add(draft)
    this.newest = draft
    this.change({ draft, sent: [...this.state.sent, draft] })
    return draft
  }

  /** What was sent is stored as `record` now. */
  protected take(record: Stored, draft: Draft) {
    const { sent } = this.state
    if (!sent.includes(draft)) return // a later answer was faster
    this.plain = this.options.toDraft(record)
    const stored = withOwnTexts(this.plain, draft)
    const before = this.own.has(draft) ? draft : this.state.stored
    const later = sent.slice(sent.indexOf(draft) + 1)
    const isNewest = later.length === 0 && this.isSame(draft, this.newest ?? draft)
    this.change({
      draft: withTyped(stored, before, this.state.draft),
      stored,
      sent: later,
      isNew: false,
      error: isNewest ? null : this.state.error,
    })
    this.noteArrival(record, isNewest)
  }

  /** What was sent is not stored, and its id may be somebody else's. `shown` stood in the fields before. */
  protected takeBack(draft: Draft, shown: Draft) {
    this.change({
      draft: withTyped(shown, draft, this.state.draft),
      sent: this.state.sent.filter(other => other !== draft),
    })
  }

  /** Tells the versions that are known at this moment from the work of others. */
  protected recogniser(): (found: Stored | null) => boolean {
    const known = [this.state.stored, ...this.state.sent]
    return found => known.some(version => this.isSame(version, this.options.toDraft(found)))
  }

  /** What the next editor of the record is to know if this one ends now; null for nothing. */
  toKeep = (): Kept<Draft> | null => {
    const { draft, stored, sent, isNew } = this.state
    const hasEdits = this.hasEdits()
    if (!hasEdits && sent.length === 0) return null
    if (isNew && hasEdits) return { id: null, typed: draft, before: {}, sent }
    const changed = hasEdits ? this.changesOf(draft) : []
    const id = this.idOf(sent.at(-1) ?? stored)
    return { id, typed: pick(draft, changed), before: pick(stored, changed), sent }
  }

  /** What was kept, if it is of the record that is open here. */
  keptHere = (kept: Kept<Draft>): Kept<Draft> | null => {
    const { stored, isNew } = this.state
    const id = isNew ? null : this.idOf(stored)
    if (kept.id === id) return kept
    // Something new may have arrived. Others may also have taken its id.
    const hasArrived = kept.id === null && kept.sent.some(version => this.isSame(version, stored))
    if (!hasArrived) return null
    const changed = this.changesOf(kept.typed)
    return { ...kept, id, typed: pick(kept.typed, changed), before: pick(stored, changed) }
  }

  /** Whether it has text that is not stored by now. */
  isNews = ({ typed }: Kept<Draft>): boolean => !this.isStored(typed)

  /** Whether nobody else has changed since what was typed there. */
  isUpToDate = ({ before, sent }: Kept<Draft>): boolean =>
    this.isStored(before) || sent.some(version => this.isSame(version, this.state.stored))

  /** Whether something newer would give way to it. */
  isOlder = (kept: Kept<Draft>): boolean =>
    !this.isUpToDate(kept) || (kept.isPassedOver === true && !this.isStored(kept.before))

  /** Goes on with what was kept. What others have changed there since is not replaced unasked. */
  resume = (kept: Kept<Draft>): void => {
    const { typed, before } = kept
    const { stored, sent } = this.state
    const changed = this.changesOf({ ...before, ...typed }) // JSON has no undefined
    if (this.isUpToDate(kept)) {
      const isKnown = (version: Draft) => [stored, ...sent].some(other => this.isSame(version, other))
      this.change({ sent: [...kept.sent.filter(version => !isKnown(version)), ...sent] })
    } else {
      // What was sent from here since then has the changes of others in it.
      this.change({ stored: { ...stored, ...pick(before, changed) }, sent: kept.sent })
    }
    if (changed.length) this.edit(pick(typed, changed))
  }

  private isStored = (fields: Partial<Draft>): boolean =>
    this.isSame({ ...this.state.stored, ...fields }, this.state.stored)

  private changesOf(draft: Partial<Draft>) {
    const { stored } = this.state
    return (Object.keys(draft) as (keyof Draft)[]).filter(
      key => draft[key] !== stored[key] && contentText(draft[key]) !== contentText(stored[key]),
    )
  }

  private idOf = (draft: Draft) => this.options.idOf?.(draft) ?? ''

  private isSame = (one: Draft, other: Draft): boolean =>
    one === other || this.textOf(one) === this.textOf(other)

  private textOf(version: Draft) {
    const { contentOf = (draft: Draft) => draft } = this.options
    if (!this.texts.has(version)) this.texts.set(version, contentText(contentOf(version)))
    return this.texts.get(version)
  }
}
