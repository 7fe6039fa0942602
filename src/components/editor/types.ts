import type { Question } from './confirm'

export interface EditorState<Draft> {
  /** What stands in the fields. */
  draft: Draft
  /** As it is stored, so far as that is known here; what a new one began with. */
  stored: Draft
  /** What was sent since, the oldest first. Any of it may be stored by now. */
  sent: readonly Draft[]
  /** It was never stored, so far as that is known here. */
  isNew: boolean
  /** A save or a deletion is on its way. */
  isBusy: boolean
  /** For a moment after each save. */
  isSaved: boolean
  error: string | null
  /** Counts what was put in place of the draft: fields then forget what was typed. */
  opening: number
}

export interface SaveOptions<Stored> {
  /** Nobody asked for it. */
  automatic: boolean
  /** It was never stored, so far as that is known here. */
  isNew: boolean
  /** It was sent before, and that may have arrived. */
  wasSent: boolean
  /** Whether this, found where it is stored, was opened or sent here. Anything else is the work of others. */
  knows: (found: Stored | null) => boolean
  /** To be told when it may be stored without an answer: none came for long, or it got lost. A late one still counts. */
  onUnconfirmed: (error: Error) => void
}

export interface EditorOptions<Draft extends object, Stored> {
  /** Under it the console tells what the buttons do. */
  tag?: string
  /** What is edited; null for something new. */
  record: Stored | null
  /** It is stored nowhere yet, although there is a `record` to begin with. */
  isNew?: boolean
  /** What somebody has brought along for something new. Like typed text it is not left unasked. */
  begun?: Partial<Draft>
  toDraft: (record: Stored | null) => Draft
  /** What the question before leaving calls it: several editors may be open. */
  nameOf?: (draft: Draft) => string
  /** Tells records of one kind apart. */
  idOf?: (draft: Draft) => string
  /** What of a draft counts as a change, as it would be stored; all of it when left out. */
  contentOf?: (draft: Draft) => unknown
  /** The first reason why the draft cannot be stored, or nothing. */
  validate?: (draft: Draft) => string | null | undefined
  /** What the Save button asks first, if anything. */
  saveQuestion?: (draft: Draft) => Question
  /** Gives something new the id under which it is sent. It keeps that unless it is refused. */
  withId?: (draft: Draft) => Draft
  /** Answers with the record as it is stored now. What it rejects with is shown. */
  onSave: (draft: Draft, options: SaveOptions<Stored>) => Promise<Stored>
  /** Gets each answer while the editor is there. */
  onStored?: (stored: Stored) => void
  deleteQuestion?: (draft: Draft) => Question
  onDelete?: () => Promise<void>
  /** Closes the editor. */
  onCancel?: () => void
  /** What is typed without it is only a try, and nobody is asked about it. */
  canSave?: boolean
}

/** What an editor leaves behind for the next one of the same record. */
export interface Kept<Draft> {
  /** Null for something new. */
  id: string | null
  /** The changed fields alone: as they are, and as they were. */
  typed: Partial<Draft>
  before: Partial<Draft>
  sent: readonly Draft[]
  /** Something else was sent since it was typed. */
  isPassedOver?: boolean
}
