/*
 * Supplies the parts with which an announcement is edited in the very place where it is read. They
 * fill the same DetailParts shape as the reading parts, so a layout can take either set. No part
 * keeps the text itself: values come in as props, and changes go out through the callbacks of the
 * DetailEditing context, whose provider has to hand the new values back down. The one state held
 * here is whether the pointer is over a target.
 */
import { createContext, useContext, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, rgbaOf, SettlingShield, ThemedTextV2, useDesignTokens, useMs } from '@/design'
import { InlineThemedEditable } from './InlineThemedEditable'
import { bodyText, type DetailParts, type LineProps, type TargetProps } from './readingParts'
import type { DataRow } from './types'

/** Where an announcement that is written in place reports to. */
export interface DetailEdits {
  /**
   * Carries no value: it merely tells which part was pressed, and the choosing happens with
   * whoever listens.
   */
  onEditField: (field: 'hero' | 'category' | 'cta') => void
  onEditText: (field: 'title' | 'subtitle' | 'body', text: string) => void
  /**
   * Rows are addressed by their place in the current list, so the index holds just until a row
   * before it is added or removed.
   */
  onEditDataRow: (index: number, key: keyof DataRow, text: string) => void
  onAddDataRow: () => void
  onRemoveDataRow: (index: number) => void
}

/**
 * The context's default does nothing, so the parts can also be drawn without a provider; presses
 * and typing then go nowhere.
 */
const nothing = () => {}
export const DetailEditing = createContext<DetailEdits>({
  onEditField: nothing,
  onEditText: nothing,
  onEditDataRow: nothing,
  onAddDataRow: nothing,
  onRemoveDataRow: nothing,
})

/**
 * What the Control gets as its label, since a target's children may hold no words of their own.
 */
const TARGETS = { hero: 'Edit hero', category: 'Pick category' }

/** Lights up under the pointer. */
function EditTarget({ field, style, children }: TargetProps) {
  const { onEditField } = useContext(DetailEditing)
  const { text } = useDesignTokens()
  // Kept in each target by itself, so one lights up without drawing the others anew.
  const [isHovered, setHovered] = useState(false)
  return (
    <Control
      label={TARGETS[field]}
      onPress={() => onEditField(field)}
      onHoverIn={() => setHovered(true)}
      onHoverOut={() => setHovered(false)}
      style={style}
    >
      {children}
      {isHovered && <View style={[styles.light, { backgroundColor: rgbaOf(text.primary, 0.1) }]} />}
    </Control>
  )
}

/**
 * Keyed by the field of LineProps, so a new kind of line needs an entry here as well.
 */
const LINES = {
  title: { label: 'Title', placeholder: 'Announcement title' },
  subtitle: { label: 'Subtitle', placeholder: 'Subtitle (optional)' },
}

function EditableLine({ field, ...look }: LineProps) {
  const { onEditText } = useContext(DetailEditing)
  // The entry from LINES is spread after the look, so its label and placeholder win over any that
  // the caller passes. The field is taken out of the look first, as it serves to pick the entry
  // and to name the line in onEditText.
  return <InlineThemedEditable {...look} {...LINES[field]} onChange={text => onEditText(field, text)} />
}

/**
 * Shows the body as one raw string, blank lines included, because paragraphs are split from it
 * when it is read. It shares bodyText with the reading part, so the letters keep their size
 * between the two.
 */
function EditableBody({ value }: { value: string }) {
  const { onEditText } = useContext(DetailEditing)
  return (
    <InlineThemedEditable
      multiline
      label="Body"
      placeholder="Body text. Leave a blank line between paragraphs."
      value={value}
      onChange={text => onEditText('body', text)}
      style={bodyText}
    />
  )
}

/**
 * Without rows the button for adding one still stands, so a list can be started from null. Labels
 * for the controls count from 1 while the callbacks get the index from 0: 'Remove row 1' reports
 * 0.
 */
function EditableRows({ rows }: { rows: readonly DataRow[] | null | undefined }) {
  const ms = useMs()
  const { onEditDataRow, onAddDataRow, onRemoveDataRow } = useContext(DetailEditing)
  const { text } = useDesignTokens()
  return (
    <View style={styles.rows}>
      {rows?.map(({ label, value }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
        <View key={index} style={[styles.row, { borderColor: rgbaOf(text.primary, 0.1) }]}>
          <View style={styles.label}>
            <InlineThemedEditable
              label={`Label ${index + 1}`}
              placeholder="Label"
              value={label}
              onChange={typed => onEditDataRow(index, 'label', typed)}
              variant="secondary"
              size="md"
            />
          </View>
          <View style={styles.value}>
            <InlineThemedEditable
              label={`Value ${index + 1}`}
              placeholder="Value"
              value={value}
              onChange={typed => onEditDataRow(index, 'value', typed)}
              font="display"
              weight="semibold"
              size="md"
              style={styles.right}
            />
          </View>
          <Control label={`Remove row ${index + 1}`} onPress={() => onRemoveDataRow(index)}>
            <AppIcon name="close" size={ms(13)} color={rgbaOf(text.primary, 0.6)} />
          </Control>
        </View>
      ))}
      <Control
        onPress={onAddDataRow}
        style={({ pressed }) => [
          styles.add,
          { borderColor: rgbaOf(text.primary, 0.4) },
          pressed && styles.pressed,
        ]}
      >
        <ThemedTextV2 variant="secondary" weight="semibold">
          {'+  Add data row'}
        </ThemedTextV2>
      </Control>
      <SettlingShield shown={rows?.length} />
    </View>
  )
}

/** Every part of an announcement answers to a press, and what is text is typed where it stands. */
export const EDITING_PARTS: DetailParts = {
  Target: EditTarget,
  Line: EditableLine,
  Body: EditableBody,
  Rows: EditableRows,
}

/**
 * The light lies over the whole target, and with pointerEvents off it lets the pointer through to
 * the Control beneath; otherwise it could take over the hover and the press that it is meant to
 * show.
 */
const styles = StyleSheet.create({
  light: { ...StyleSheet.absoluteFill, borderRadius: 6, pointerEvents: 'none' },
  rows: { gap: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    paddingTop: 10,
  },
  label: { flex: 1 },
  value: { flex: 1 },
  right: { textAlign: 'right' },
  add: {
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
  },
  pressed: { opacity: 0.8 },
})
