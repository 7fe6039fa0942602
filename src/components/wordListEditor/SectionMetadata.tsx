/*
 * Edits the descriptive fields of a word list's draft. Each value is read from the editor store
 * through a selector of its own and written back through `update` under the field's name.
 * Permissions decide which fields appear, and LookContext whether the first ones are grouped in a
 * FieldRow. Name and description subscribe in small components of their own, while the other
 * fields are read by the section itself.
 */
import { Fragment, useContext } from 'react'
import { View } from 'react-native'
import { asTyped, FieldDate, FieldMultiline, FieldRow, FieldSegmented, FieldText } from '@/components/fields'
import { DEFAULT_WORD_LIST_TYPE, WORD_LIST_TYPES } from '@/core'
import { useStore } from '@/design'
import { LookContext } from './look'
import { SectionLabel } from './SectionLabel'
import type { SectionProps } from './useListEditor'

const TYPES = WORD_LIST_TYPES.map(type => ({ label: type, value: type }))
/**
 * The values are the booleans stored in publicList. The field is given `publicList === true`, so a
 * list where it was never set shows as DRAFT.
 */
const VISIBILITIES = [
  { label: 'PUBLIC', value: true },
  { label: 'DRAFT', value: false },
]

/** What the list is called and who may see it. */
export function SectionMetadata({ editor, update, permissions, isCreate }: SectionProps) {
  // One selector for each field, in place of the whole draft: otherwise each letter typed into the
  // name would draw this section again.
  const id = useStore(editor, ({ draft }) => draft.id)
  const wordListType = useStore(editor, ({ draft }) => draft.wordListType)
  const publicList = useStore(editor, ({ draft }) => draft.publicList)
  const releaseDate = useStore(editor, ({ draft }) => draft.releaseDate)
  const { canSave, canEditId, canEditWordListType, canEditPublicList, canEditReleaseDate } = permissions
  const look = useContext(LookContext)
  // Fragment adds no view, so without look.fields the fields are direct children of the section.
  // Both are defined outside this component; a wrapper created here would be a new type on each
  // render, and the fields would be mounted anew and lose the focus.
  const First = look.fields ? FieldRow : Fragment
  // The heading is hidden only by an explicit false, whereas the fields behind a canEdit
  // permission need a truthy one to appear. The ID can be typed only during creation, even with
  // canEditId.
  return (
    <View style={look.fields}>
      {permissions.showMetadataLabel !== false && <SectionLabel>Metadata</SectionLabel>}
      <First>
        <NameField editor={editor} update={update} editable={canSave} />
        {canEditId && (
          <FieldText
            label={
              isCreate ? 'ID (auto-generated from name on save if blank)' : 'ID (read-only after create)'
            }
            value={id}
            {...asTyped}
            editable={isCreate}
            onChange={text => update('id', text)}
          />
        )}
        <DescriptionField editor={editor} update={update} editable={canSave} />
      </First>
      {canEditWordListType && (
        <FieldSegmented<string>
          label="Word List Type"
          options={TYPES}
          value={wordListType ?? DEFAULT_WORD_LIST_TYPE}
          onChange={type => update('wordListType', type)}
        />
      )}
      {canEditPublicList && (
        <FieldSegmented
          label="Public / Draft (visible to end users on supported app versions)"
          options={VISIBILITIES}
          value={publicList === true}
          onChange={isPublic => update('publicList', isPublic)}
        />
      )}
      {canEditReleaseDate && (
        <FieldDate label="Release Date" value={releaseDate} onChange={date => update('releaseDate', date)} />
      )}
    </View>
  )
}

/**
 * Both fields are shown in any case; `editable` alone depends on canSave.
 */
type OwnFieldProps = Pick<SectionProps, 'editor' | 'update'> & { editable?: boolean }

// Both follow their own text alone: a letter in one draws nothing else anew.
function NameField({ editor, update, editable }: OwnFieldProps) {
  const name = useStore(editor, ({ draft }) => draft.name)
  return <FieldText label="Name" value={name} editable={editable} onChange={text => update('name', text)} />
}

function DescriptionField({ editor, update, editable }: OwnFieldProps) {
  const description = useStore(editor, ({ draft }) => draft.description)
  return (
    <FieldMultiline
      label="Description"
      value={description}
      editable={editable}
      onChange={text => update('description', text)}
    />
  )
}
