/*
 * Lists the console's members under a toolbar and opens the form for a new one. The members come
 * from the admin access hook, and rows and form write on their own without handing results back
 * here. Until that list has been read, its place is taken by a notice with a retry, and adding is
 * disabled.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type AdminUser, useAdminAuth } from '@/admin/access'
import { DMS_TOOLBAR_COLORS, DmsButton, DmsToolbar, DmsToolbarTitle, Unread } from '@/admin/kit'
import { inAlphabet } from '@/core'
import { ScrollView } from '@/design'
import { AddMemberCard } from './AddMemberCard'
import { Member } from './Member'

/**
 * With an owner as a and a partner as b the difference is 0 - 1 = -1, which puts the owner first.
 * Equal roles give 0 and leave it to the email, where a missing one sorts as empty.
 */
const ownersFirst = (a: AdminUser, b: AdminUser) =>
  Number(b.role === 'owner') - Number(a.role === 'owner') || inAlphabet(a.email ?? '', b.email ?? '')

/** Where an owner says who may see and change what. */
export function MembersTab() {
  const { allAdmins, missingAdmins } = useAdminAuth()
  // Sorts a copy, because sort() would reorder the hook's own array.
  const members = useMemo(() => [...allAdmins].sort(ownersFirst), [allAdmins])
  // Goes to the card as a prop instead of deciding whether it is mounted, so that Cancel does not
  // lose what was typed.
  const [isAdding, setAdding] = useState(false)
  return (
    <View style={styles.area}>
      <DmsToolbar>
        <DmsToolbarTitle>Members{!missingAdmins && ` (${members.length})`}</DmsToolbarTitle>
        <DmsButton
          label={isAdding ? 'Cancel' : '+ Add Member'}
          color={isAdding ? DMS_TOOLBAR_COLORS.neutral : undefined}
          disabled={missingAdmins !== null}
          onPress={() => setAdding(!isAdding)}
        />
      </DmsToolbar>
      {missingAdmins ? (
        <Unread
          what="The members"
          error={missingAdmins.error?.message ?? null}
          onRetry={missingAdmins.retry}
        />
      ) : (
        <ScrollView contentContainerStyle={styles.list}>
          <AddMemberCard isOpen={isAdding} onSaved={() => setAdding(false)} />
          {members.map(member => (
            <Member key={member.uid} member={member} />
          ))}
        </ScrollView>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  list: { width: '100%', maxWidth: 900, alignSelf: 'center', padding: 16, gap: 12 },
})
