/*
 * Shows one member with a row for each right that can be given, and writes changes at once,
 * without a save button. The levels shown come from the member record passed in, not from local
 * state, so a pressed level appears when a newer record arrives. Failures are told to the user by
 * the functions that write.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type AdminUser, type PermissionLevel, useAdminAuth } from '@/admin/access'
import { Card, ConsoleText, DMS_TOOLBAR_COLORS, DmsButton } from '@/admin/kit'
import { PermissionRow, PermissionRows } from './PermissionRow'
import { PERMISSION_TABLE } from './permissionTable'
import { removeMember, setPermission } from './saveMembers'

export function Member({ member }: { member: AdminUser }) {
  const { user } = useAdminAuth()
  const { uid, email, role, permissions } = member
  // An owner's rights are fixed and an owner cannot be removed here; nobody can remove themselves
  // either.
  const isOwner = role === 'owner'
  const isSelf = uid === user.uid
  // A record without permissions reads as an empty one, and each right absent from it is shown as
  // "none".
  const stored = (permissions ?? {}) as Record<string, PermissionLevel | undefined>
  const [isRemoving, setRemoving] = useState(false)
  async function remove() {
    // The button rests during the confirmation too. removeMember also returns when the user
    // declines or the deletion fails, so the button then comes back.
    setRemoving(true)
    await removeMember(member)
    setRemoving(false)
  }
  return (
    <Card>
      <View style={styles.heading}>
        <View style={styles.who}>
          <ConsoleText role="heading" aria-level={3} weight="bold">
            {email || '(no email)'}
          </ConsoleText>
          <ConsoleText tone="soft" size="body" selectable>
            {isOwner ? '👑 Owner' : 'Partner'} · {uid}
            {isSelf && ' · you'}
          </ConsoleText>
        </View>
        {!isOwner && !isSelf && (
          <DmsButton
            label="Remove"
            color={DMS_TOOLBAR_COLORS.danger}
            disabled={isRemoving}
            onPress={() => void remove()}
          />
        )}
      </View>
      <PermissionRows>
        {PERMISSION_TABLE.map(row => (
          <Right key={row.key} {...{ row, uid }} value={stored[row.key] || 'none'} isFixed={isOwner} />
        ))}
      </PermissionRows>
    </Card>
  )
}

/**
 * One entry of the table with the member's stored level for it; isFixed locks the row for good,
 * apart from any saving.
 */
interface RightProps {
  row: (typeof PERMISSION_TABLE)[number]
  uid: string
  value: PermissionLevel
  isFixed: boolean
}

/** Rests until its change has been answered. */
function Right({ row: { key, ...row }, uid, value, isFixed }: RightProps) {
  // Kept for each row, so that one slow write leaves the member's other rights free to change.
  const [isSaving, setSaving] = useState(false)
  async function change(level: PermissionLevel) {
    setSaving(true)
    await setPermission(uid, key, level)
    setSaving(false)
  }
  return (
    <PermissionRow
      {...row}
      value={value}
      disabled={isFixed || isSaving}
      onChange={level => void change(level)}
    />
  )
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 4 },
  who: { flex: 1, gap: 2 },
})
