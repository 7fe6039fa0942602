/*
 * Shows the fields that govern an announcement's identity, visibility and schedule. The panel
 * keeps no state: values come from `draft`, and a change goes out through `onUpdate` as a partial
 * draft that the parent has to merge. Whether `storedId` is given decides if the id can be edited.
 */
import { StyleSheet, View } from 'react-native'
import { Caption } from '@/admin/kit'
import { PRIORITIES } from '@/components/feed'
import { asTyped, FieldDate, FieldRow, FieldSegmented, FieldText, FieldVersion } from '@/components/fields'
import { spacing } from '@/design'
import type { AnnouncementDraft } from './announcementDraft'

interface MetadataPanelProps {
  draft: AnnouncementDraft
  /** Until there is one the id can still change. */
  storedId?: string
  /**
   * Receives just the fields that changed, so the receiver must keep the others. Typing an id
   * sends two together, `id` and `hasOwnId`.
   */
  onUpdate: (changes: Partial<AnnouncementDraft>) => void
}

/**
 * The values are booleans because they are written to `publicList` as they are.
 */
const STATUS = [
  { value: false, label: 'Draft' },
  { value: true, label: 'Live' },
]
const AUDIENCE = [
  { value: 'all', label: 'All' },
  { value: 'dev', label: 'Dev' },
]
/**
 * The value stays a number for the draft, while the label has to be text: 1 becomes { value: 1,
 * label: '1' }.
 */
const PRIORITY = PRIORITIES.map((value: number) => ({ value, label: String(value) }))
const PERSISTENCE = [
  { value: 'persistent', label: 'Persistent (until expiry)' },
  { value: 'dismissible', label: 'Dismissible (gone once read)' },
]

/** Two fit into the panel, and one on a phone. */
const FIELD_WIDTH = 230

/** What players do not see of an announcement: when and to whom it shows. */
export function MetadataPanel({ draft, storedId, onUpdate }: MetadataPanelProps) {
  // A stored id takes precedence over the one in the draft and locks the field. While creating,
  // text in the field sets `hasOwnId`, which stops the title from changing the id. Emptying it, or
  // leaving only spaces, clears the flag, so the next title change generates an id again.
  const isCreate = storedId === undefined
  // A cleared date arrives as undefined or null and is passed on as null, the draft's value for no
  // date.
  return (
    <View style={styles.panel}>
      <Caption>Metadata & scheduling</Caption>
      <FieldRow leastWidth={FIELD_WIDTH}>
        <FieldText
          label={isCreate ? 'ID (auto from title)' : 'ID (locked after create)'}
          value={storedId ?? draft.id}
          placeholder="auto-slug"
          {...asTyped}
          editable={isCreate}
          onChange={id => onUpdate({ id, hasOwnId: id.trim() !== '' })}
        />
        <FieldSegmented
          label="Status"
          options={STATUS}
          value={draft.publicList}
          onChange={publicList => onUpdate({ publicList })}
        />
      </FieldRow>
      <FieldRow leastWidth={FIELD_WIDTH}>
        <FieldSegmented
          label="Audience"
          options={AUDIENCE}
          value={draft.audience}
          onChange={audience => onUpdate({ audience })}
        />
        <FieldSegmented
          label="Priority (1 = first · 5 = last)"
          options={PRIORITY}
          value={draft.priority}
          onChange={priority => onUpdate({ priority })}
        />
      </FieldRow>
      <FieldSegmented
        label="Persistence"
        options={PERSISTENCE}
        value={draft.persistence}
        onChange={persistence => onUpdate({ persistence })}
      />
      <FieldRow leastWidth={FIELD_WIDTH}>
        <FieldDate
          label="Publish date"
          value={draft.publishedAt}
          onChange={date => onUpdate({ publishedAt: date ?? null })}
        />
        <FieldDate
          label="Expires (optional)"
          value={draft.expiresAt}
          onChange={date => onUpdate({ expiresAt: date ?? null })}
        />
      </FieldRow>
      <FieldRow leastWidth={FIELD_WIDTH}>
        <FieldVersion
          label="Min app version (optional)"
          value={draft.minAppVersion}
          placeholder="e.g. 2.4.0"
          onChange={minAppVersion => onUpdate({ minAppVersion })}
        />
        <FieldVersion
          label="Max app version (optional)"
          value={draft.maxAppVersion}
          placeholder="(blank = no upper bound)"
          onChange={maxAppVersion => onUpdate({ maxAppVersion })}
        />
      </FieldRow>
    </View>
  )
}

/**
 * At 600 the panel has room for two fields of 230 (460 and the gap between them), but not for
 * three, which need 690.
 */
const styles = StyleSheet.create({
  panel: { width: '100%', maxWidth: 600, alignSelf: 'center', gap: spacing.xl },
})
