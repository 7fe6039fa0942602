/*
 * Folds a group of technical fields of the list behind a heading that can be pressed. While open,
 * the fields read the editor's draft, and changes go back through `update`. The two timestamps are
 * for reading only.
 */
import { useState } from 'react'
import { asTyped, FieldNumber, FieldText, FieldVersion } from '@/components/fields'
import { CURRENT_SCHEMA_VERSION } from '@/core'
import { Control, spacing } from '@/design'
import { formatTimestampReadOnly } from './formatTimestamp'
import { SectionLabel } from './SectionLabel'
import type { SectionProps } from './useListEditor'
import { useDraft } from './useListEditor'

/** What only makers need to see, folded away at first. */
export function SectionInternals(props: SectionProps) {
  // While this is false, Internals is not mounted and so does not follow the draft.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Control
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={{ alignSelf: 'flex-start', marginBottom: spacing.xl, zIndex: 1 }} // above what follows, which would cut its touch box off
      >
        <SectionLabel>{`${isOpen ? '▼' : '▶'} Schema Internals`}</SectionLabel>
      </Control>
      {isOpen && <Internals {...props} />}
    </>
  )
}

function Internals({ editor, update, permissions }: SectionProps) {
  // Unset values are replaced for display alone: a missing owner reads 'system', a missing version
  // the current one. The draft changes only when a field reports a change.
  const { ownerId, schemaVersion, minAppVersion, createdAt, updatedAt } = useDraft(editor)
  // A permission left out counts as a no: the field is still shown, but cannot be edited.
  const { canEditOwnerId = false, canEditSchemaVersion = false, canEditMinAppVersion = false } = permissions
  // A minimum version that has been cleared is stored as undefined, not as an empty text.
  return (
    <>
      <FieldText
        label="Owner ID"
        value={ownerId ?? 'system'}
        {...asTyped}
        editable={canEditOwnerId}
        onChange={text => update('ownerId', text)}
      />
      <FieldNumber
        label="Schema Version"
        value={schemaVersion ?? CURRENT_SCHEMA_VERSION}
        min={1}
        fallback={CURRENT_SCHEMA_VERSION}
        editable={canEditSchemaVersion}
        onChange={version => update('schemaVersion', version)}
      />
      <FieldVersion
        label="Min App Version (semver, blank = no minimum)"
        value={minAppVersion}
        placeholder="3.2.0"
        editable={canEditMinAppVersion}
        onChange={text => update('minAppVersion', text || undefined)}
      />
      <FieldText label="Created At" value={formatTimestampReadOnly(createdAt)} editable={false} />
      <FieldText label="Updated At" value={formatTimestampReadOnly(updatedAt)} editable={false} />
    </>
  )
}
