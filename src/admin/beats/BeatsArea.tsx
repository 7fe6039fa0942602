/*
 * Shows the table of beats, and the editor in front of it once a beat is opened. Opening a row,
 * the button for a new beat and adopting an unused sound all go through the same opened state. Its
 * counter is the editor's key, so each opening mounts a fresh form.
 */
import { useAdminAuth } from '@/admin/access'
import { DmsButton, openExternalLink } from '@/admin/kit'
import { BehindEditor, ContentTable, useOpened } from '@/admin/tables'
import type { BeatRecord } from '@/core'
import { SETTINGS } from '@/platform/build'
import { BeatEditor } from './BeatEditor'
import { UnusedSounds } from './UnusedSounds'
import { useBeatEditing } from './useBeatEditing'
import { useBeatTable } from './useBeatTable'

/** The catalogue of beats. */
export function BeatsArea() {
  // Without this right the button for new beats is gone and unused sounds cannot be adopted.
  const mayEdit = useAdminAuth().can('beats', 'edit')
  const opened = useOpened<Partial<BeatRecord>>()
  const editor = useBeatEditing(opened, mayEdit)
  const { create } = opened
  return (
    <BehindEditor editor={opened.opened && <BeatEditor key={opened.opening} {...editor} />}>
      <ContentTable
        {...useBeatTable()}
        mayEdit={mayEdit}
        onOpen={opened.open}
        tools={
          <>
            {mayEdit && <DmsButton label="+ New Beat" onPress={() => create()} />}
            <Links />
          </>
        }
        banner={
          <UnusedSounds
            onAdopt={mayEdit ? ({ publicUrl, artistId }) => create({ url: publicUrl, artistId }) : undefined}
          />
        }
      />
    </BehindEditor>
  )
}

const { beatForm, beatSubmissions, beatStore } = SETTINGS.makersLinks

/** Where beats are handed in and kept, outside the app. */
function Links() {
  const { isOwner, viewAsUid } = useAdminAuth()
  // An owner who views the console as somebody else loses the two links meant for owners.
  const isOwnView = isOwner && !viewAsUid
  const links = [
    { label: 'Beat Form', address: beatForm },
    { label: 'Submissions', address: isOwnView && beatSubmissions },
    { label: 'R2 Beats', address: isOwnView && beatStore },
  ]
  // A link without an address, or one that is withheld, leaves a false or empty value and no
  // button.
  return links.map(
    ({ label, address }) =>
      address && <DmsButton key={label} label={label} onPress={() => openExternalLink(address)} />,
  )
}
