import { StyleSheet, View } from 'react-native'
import { type AdminUser, type PermissionLevel, useAdminAuth } from '@/admin/access'
import { Card, ConsoleText, DMS_TOOLBAR_COLORS, DmsButton } from '@/admin/kit'
import { PermissionRow, PermissionRows } from './PermissionRow'
import { PERMISSION_TABLE } from './permissionTable'
import { removeMember, setPermission } from './saveMembers'

export function Member({ member }: { member: AdminUser }) {
  const { user } = useAdminAuth()
  const { uid, email, role, permissions } = member
  const isOwner = role === 'owner'
  const isSelf = uid === user.uid
  const stored = (permissions ?? {}) as Record<string, PermissionLevel | undefined>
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
            onPress={() => void removeMember(member)}
          />
        )}
      </View>
      <PermissionRows>
        {PERMISSION_TABLE.map(({ key, ...row }) => (
          <PermissionRow
            {...row}
            key={key}
            value={stored[key] || 'none'}
            disabled={isOwner}
            onChange={level => void setPermission(uid, key, level)}
          />
        ))}
      </PermissionRows>
    </Card>
  )
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 4 },
  who: { flex: 1, gap: 2 },
})
