/*
 * Lays out the fields of the beat form. They show the draft from the form's store, and a change
 * goes back through form.edit, which brings the new draft round again; nothing is kept here. Two
 * things are derived on the way: the shown ID, which comes from withId, and the reason why a sound
 * cannot be picked yet. The note about long beats only informs and does not block anything here.
 */
import { FieldArtistRef } from '@/admin/artists'
import { asTyped, FieldDate, FieldMs, FieldNumber, FieldRow, FieldText, FieldUrl } from '@/components/fields'
import type { ArtistRecord } from '@/core'
import { ThemedText, useStore } from '@/design'
import { MAX_GENRES_PER_BEAT, MAX_MOODS_PER_BEAT } from '@/game'
import { LONG_BEAT_MS } from '@/playback'
import type { BeatFormValues } from './beatForm'
import { ChipMultiSelect } from './ChipMultiSelect'
import type { BeatEditorProps, BeatForm } from './useBeatForm'

/**
 * The choices and isCreate come straight from the editor's own props, and so keep their types in
 * step with them.
 */
interface BeatFieldsProps
  extends Pick<BeatEditorProps, 'artists' | 'availableGenres' | 'availableMoods' | 'isCreate'> {
  form: BeatForm
  /**
   * Gives the draft with the ID it would have. The ID field shows this result, but typing writes
   * to the draft's own beatId, so an untouched field can show an ID that the draft does not hold.
   */
  withId: (draft: BeatFormValues) => BeatFormValues
  /**
   * The record for the draft's artistId, or undefined if none matches. It has to fit the draft, as
   * the hint about the folder relies on both.
   */
  artist?: ArtistRecord
  editable: boolean
  onPickArtist: () => void
  onPickSound: () => void
}

export const MAX_BPM = 400

/**
 * Tells why no sound can be picked, or undefined if one can. The order matters: without an ID the
 * artist is missing as well, and "not found" would mislead. An empty folder name counts as none,
 * since the picker builds its prefix from it.
 */
function folderHint(artistId: string, artist?: ArtistRecord) {
  if (!artistId) return 'Pick an artist first.'
  if (!artist) return 'Selected artist not found.'
  return artist.r2FolderName ? undefined : `Artist "${artist.artistName}" has no R2 folder set.`
}

export function BeatFields({
  form,
  withId,
  artist,
  artists,
  editable,
  isCreate,
  onPickArtist,
  onPickSound,
  ...available
}: BeatFieldsProps) {
  // Takes the whole draft, so these fields render again with each edit of it.
  const draft = useStore(form, state => state.draft)
  // Makes the handler for one field: set('url') returns a function that edits only url. The type
  // parameter ties the value to the field, so a list cannot end up in a text.
  const set =
    <Field extends keyof BeatFormValues>(field: Field) =>
    (value: BeatFormValues[Field]) =>
      form.edit({ [field]: value })
  // An emptied number field hands over undefined, which the draft keeps as null. A 0 stays 0, so a
  // drop at the very start is not taken for a missing one.
  const setNumber = (field: 'beatBpm' | 'beatDropMs' | 'beatEndMs') => (value?: number) =>
    form.edit({ [field]: value ?? null })
  // Any text here switches the sound picker off and is shown as the reason. The address can still
  // be typed.
  const noFolder = folderHint(draft.artistId, artist)
  return (
    <>
      <FieldRow>
        <FieldArtistRef
          label="Artist"
          value={draft.artistId}
          artists={artists}
          editable={editable}
          onPickRequest={onPickArtist}
        />
        <FieldUrl
          label="MP3 URL"
          value={draft.url}
          editable={editable}
          onChange={set('url')}
          onPickRequest={onPickSound}
          pickerDisabled={noFolder !== undefined}
          pickerDisabledHint={noFolder}
        />
      </FieldRow>
      <FieldRow>
        <FieldText label="Title" value={draft.beatTitle} editable={editable} onChange={set('beatTitle')} />
        <FieldText
          label={isCreate ? 'Beat ID (auto from artist)' : 'Beat ID (locked after create)'}
          value={withId(draft).beatId}
          editable={isCreate}
          onChange={set('beatId')}
          {...asTyped}
        />
      </FieldRow>
      <FieldDate label="Release Date" value={draft.releaseDate} onChange={set('releaseDate')} />
      <FieldRow>
        <ChipMultiSelect
          label={`Genres (up to ${MAX_GENRES_PER_BEAT})`}
          options={available.availableGenres}
          selected={draft.beatGenres}
          onChange={set('beatGenres')}
          max={MAX_GENRES_PER_BEAT}
          editable={editable}
          emptyOptionsHint="Add genres in the Genres and Moods tab first."
        />
        <ChipMultiSelect
          label={`Moods (up to ${MAX_MOODS_PER_BEAT})`}
          options={available.availableMoods}
          selected={draft.beatMoods}
          onChange={set('beatMoods')}
          max={MAX_MOODS_PER_BEAT}
          editable={editable}
          emptyOptionsHint="Add moods in the Genres and Moods tab first."
        />
      </FieldRow>
      <FieldText
        label="Type Beat (comma-separated)"
        placeholder="Nadja Volt type beat, Pell Marrow type beat, ..."
        value={draft.beatTypesText}
        editable={editable}
        onChange={set('beatTypesText')}
      />
      <FieldRow leastWidth={130}>
        <FieldNumber
          label="BPM"
          value={draft.beatBpm}
          editable={editable}
          onChange={setNumber('beatBpm')}
          min={1}
          max={MAX_BPM}
        />
        <FieldMs
          label="Beat Drop (mm:ss.dd)"
          value={draft.beatDropMs}
          editable={editable}
          onChange={setNumber('beatDropMs')}
          min={0}
        />
        <FieldMs
          label="End (mm:ss.dd)"
          value={draft.beatEndMs}
          editable={editable}
          onChange={setNumber('beatEndMs')}
          min={0}
        />
      </FieldRow>
      {(draft.beatEndMs ?? 0) > LONG_BEAT_MS && (
        <ThemedText role="status" variant="muted" font="body" size="sm">
          {`Too long for games: they need more memory than many phones have. Cut it to ${LONG_BEAT_MS / 60_000} minutes or less.`}
        </ThemedText>
      )}
    </>
  )
}
