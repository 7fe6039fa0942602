import { type Editor, type SaveOptions, useEditor } from '@/components/editor'
import type { ArtistRecord, BeatRecord } from '@/core'
import {
  type BeatFormValues,
  contentOfBeat,
  makeInitial,
  nextBeatIdForArtist,
  parseBeatTypes,
  validateBeat,
} from './beatForm'

export type SavedBeat = BeatFormValues & { beatTypes: string[] }
export type BeatForm = Editor<BeatFormValues, Partial<BeatRecord>>

export interface BeatEditorProps {
  /** What is edited, or the first fields of something new. */
  initialBeat: Partial<BeatRecord> | null
  isCreate: boolean
  /** See `useEditor`. */
  latestBeat?: BeatRecord
  permissions?: { canSave?: boolean; canDelete?: boolean }
  /** Those in the trash are among them. */
  artists: readonly ArtistRecord[]
  /** All whose ids are used up. */
  beats: readonly Pick<BeatRecord, 'beatId'>[]
  availableGenres: readonly string[]
  availableMoods: readonly string[]
  /** Answers with the record as it is stored now. */
  onSave: (values: SavedBeat, options: SaveOptions<Partial<BeatRecord>>) => Promise<Partial<BeatRecord>>
  onStored?: (beat: Partial<BeatRecord>) => void
  onDelete: () => Promise<void>
  onCancel: () => void
}

/** The working copy of a beat. */
export function useBeatForm(props: BeatEditorProps) {
  const { initialBeat, isCreate, permissions, artists, beats, onDelete, onCancel } = props
  /** Until somebody types an id, it follows the artist. */
  const withId = (draft: BeatFormValues): BeatFormValues =>
    isCreate && !draft.beatId.trim()
      ? { ...draft, beatId: nextBeatIdForArtist(draft.artistId, beats) }
      : draft

  const form: BeatForm = useEditor<BeatFormValues, Partial<BeatRecord>>({
    record: initialBeat,
    isNew: isCreate,
    latest: props.latestBeat,
    keptAt: 'console.beats.typing',
    idOf: draft => draft.beatId,
    contentOf: contentOfBeat,
    nameOf: draft => draft.beatTitle || draft.beatId || 'New Beat',
    canSave: permissions?.canSave,
    toDraft: makeInitial,
    // Before they have been read nobody knows whether there is such an artist; the save finds out.
    validate: draft => validateBeat(withId(draft), isCreate, artists.length > 0 ? artists : undefined),
    saveQuestion: draft => ({
      title: 'Save changes?',
      message: `Write "${draft.beatTitle || withId(draft).beatId || '(unnamed)'}" to Firestore now?`,
      confirmText: 'Save',
    }),
    deleteQuestion: ({ beatTitle, beatId }) => ({
      title: 'Move this beat to the trash?',
      message: `"${beatTitle || beatId}" will be moved to the trash. You can recover it from there, or permanently delete it from the trash bin.`,
      confirmText: 'Move to Trash',
      destructive: true,
    }),
    withId,
    onSave: (draft, options) =>
      props.onSave({ ...draft, beatTypes: parseBeatTypes(draft.beatTypesText) }, options),
    onStored: props.onStored,
    onDelete,
    onCancel,
  })
  return { form, withId }
}
