/*
 * Gathers what the beat editor needs from the shared console data and from the record opened in
 * the table: the record, its latest stored state, the choices and the permissions. Saving goes to
 * saveBeat, whose stored result is passed to keep, and deleting goes through trashEdited.
 */
import { useMemo } from 'react'
import { RETIRED_BEATS_COLLECTION } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { useLiveList } from '@/admin/live'
import { trashEdited, type useOpened } from '@/admin/tables'
import type { BeatRecord } from '@/core'
import { useStore } from '@/design'
import { BEAT_WRITES } from './beatTable'
import { saveBeat } from './saveBeat'
import type { BeatEditorProps } from './useBeatForm'

const ALL = {}
/**
 * One lasting array, so the memo that joins the lists is not recomputed on each render while no
 * retired beats have arrived.
 */
const NONE: readonly BeatRecord[] = []

/** What the editor does with the app's catalogue. */
export function useBeatEditing(
  { opened, keep, close }: ReturnType<typeof useOpened<Partial<BeatRecord>>>,
  mayEdit: boolean,
): BeatEditorProps {
  const { genres, moods } = useStore(ConsoleData, state => state.genresMoods)
  const isCreate = opened?.isCreate ?? false
  const beats = useStore(ConsoleData, state => state.beats)
  // Undefined for a new beat, which therefore has no latest stored state to look up.
  const id = isCreate ? undefined : opened?.record?.beatId
  // Retired beats are asked for only during creation. They join the beats below, so that the id
  // proposed for a new beat takes theirs into account too.
  const { value: retired = NONE } = useLiveList<BeatRecord>(RETIRED_BEATS_COLLECTION, isCreate ? ALL : null)
  return {
    initialBeat: opened?.record ?? null,
    latestBeat: useMemo(() => (id ? beats.find(({ beatId }) => beatId === id) : undefined), [beats, id]),
    isCreate,
    permissions: { canSave: mayEdit, canDelete: mayEdit },
    artists: useStore(ConsoleData, state => state.artists),
    beats: useMemo(() => [...beats, ...retired], [beats, retired]),
    availableGenres: genres,
    availableMoods: moods,
    onSave: saveBeat,
    onStored: keep,
    onDelete: () => trashEdited(BEAT_WRITES, opened?.record?.beatId, close),
    onCancel: close,
  }
}
