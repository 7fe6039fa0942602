import { MediaChecks } from '@/admin/media'
import { spacing, ThemedText, useStore } from '@/design'
import { missingParts } from './beatForm'
import type { BeatForm } from './useBeatForm'

/** Without a signed document in the artist's folder. */
const UNLICENSED = new Set(['absent', 'no-folder'])

/** Why the table does not call the beat live. */
export function StillMissing({ form }: { form: BeatForm }) {
  const parts = useStore(form, ({ draft }) => missingParts(draft).join(', '))
  const artistId = useStore(form, ({ draft }) => draft.artistId)
  const isUnlicensed = useStore(MediaChecks, ({ rights }) => UNLICENSED.has(rights[artistId] ?? ''))
  const missing = [parts, isUnlicensed && "License (a PDF in the artist's folder)"].filter(Boolean)
  if (missing.length === 0) return null
  return (
    <ThemedText variant="secondary" font="body" size="sm" style={{ marginBottom: spacing.xl }}>
      Still missing: {missing.join(', ')}
    </ThemedText>
  )
}
