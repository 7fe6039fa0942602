/*
 * Shows the artist behind an ID as a box that can be pressed to choose another. It never changes
 * the value itself: a press calls `onPickRequest`, and the owner passes the new ID back in as
 * `value`.
 */
import { StyleSheet, View } from 'react-native'
import type { ArtistRecord } from '@/core'
import { Control, spacing, ThemedText, useTheme } from '@/design'

interface FieldArtistRefProps {
  label: string
  /** The artist's id. */
  value?: string | null
  /** Those in the trash too: their beats still name them. */
  artists: readonly ArtistRecord[]
  /**
   * True alone does not make the box active; `onPickRequest` has to be given as well.
   */
  editable?: boolean
  /** Opens the picker. */
  onPickRequest?: () => void
  placeholder?: string
}

/** Shows whom an artist's id means. */
export function FieldArtistRef({
  label,
  value,
  artists,
  editable = true,
  onPickRequest,
  placeholder = 'Select artist…',
}: FieldArtistRefProps) {
  const { colors, components, opacity } = useTheme()
  // Null, undefined and an empty string skip the search and count as nothing chosen.
  const artist = value ? artists.find(({ artistId }) => artistId === value) : undefined
  // Undefined without a match, which is what lets the next line fall through. An artist without a
  // name still shows as "(unnamed)" with the ID.
  const name = artist && `${artist.artistName || '(unnamed)'} (${value})`
  // For "NOV" this gives "Nova (NOV)" when found and "(unknown: NOV)" when not, so a dangling
  // reference stays visible instead of looking empty. Only a missing value shows the placeholder.
  const text = name ?? (value ? `(unknown: ${value})` : placeholder)
  const isActive = editable && onPickRequest !== undefined
  // The control's label holds both caption and text, so a screen reader names the choice too; the
  // arrow is decoration and hidden from it.
  return (
    <View style={styles.field}>
      <ThemedText variant="secondary" font="body" weight="medium" size="sm" style={styles.label}>
        {label}
      </ThemedText>
      <Control
        label={`${label}: ${text}`}
        aria-haspopup="dialog"
        disabled={!isActive}
        onPress={onPickRequest}
        style={({ pressed }) => [
          styles.box,
          {
            minHeight: components.button.heights.md,
            backgroundColor: colors.background.surfaceElevated,
            borderColor: colors.border.primary,
          },
          isActive ? pressed && { opacity: opacity.pressed } : { opacity: 0.5 },
        ]}
      >
        <ThemedText
          variant={artist ? 'primary' : 'muted'}
          font="body"
          size="md"
          numberOfLines={1}
          style={styles.text}
        >
          {text}
        </ThemedText>
        <ThemedText variant="muted" font="body" size="md" aria-hidden>
          ▾
        </ThemedText>
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  field: { marginBottom: spacing.xl },
  label: { marginBottom: spacing.xs },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: 8,
  },
  text: { flex: 1 },
})
