/*
 * Renders up to two lines of text on what a beat lacks, and nothing when both are empty. The first
 * follows the form's current draft through missingParts; the second depends on the artist record
 * and on the rights that MediaChecks holds for that artist.
 */
import { MediaChecks, type RightsStatus } from '@/admin/media'
import type { ArtistRecord } from '@/core'
import { spacing, ThemedText, useStore } from '@/design'
import { missingParts } from './beatForm'
import type { BeatForm } from './useBeatForm'

const UNSIGNED = "License (a PDF in the artist's folder)"

const LICENSE: Partial<Record<RightsStatus, string>> = {
  absent: UNSIGNED,
  'no-folder': UNSIGNED,
  unknown: 'License (the media store does not answer)',
}

/** Why the table does not call the beat live. Only the first line keeps players from it. */
export function StillMissing({ form, artist }: { form: BeatForm; artist?: ArtistRecord }) {
  // Joined to a string here, since missingParts builds a new array on every call while equal lists
  // give equal strings.
  const parts = useStore(form, ({ draft }) => missingParts(draft).join(', '))
  const rights = useStore(MediaChecks, ({ rights }) => artist && rights[artist.artistId])
  // The trash outranks the license, and a status without an entry in LICENSE gives no remark.
  const remark = artist?.deletedAt ? 'Artist (in the trash)' : rights && LICENSE[rights]
  const lines = [
    parts && `Still missing: ${parts}`,
    remark && `Still missing, though players get a saved beat without it: ${remark}`,
  ].filter(Boolean)
  if (lines.length === 0) return null
  return (
    <ThemedText variant="secondary" font="body" size="sm" style={{ marginBottom: spacing.xl }}>
      {lines.join('\n')}
    </ThemedText>
  )
}
