/*
 * Holds the form for a new member and passes its fields to addMember, which checks, stores and
 * reports trouble itself. The fields stay as they are when that fails. While a save runs they can
 * still be edited, so afterwards each one is cleared only if it still holds what was sent.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Caption, Card, ConsoleField, ConsoleText, DmsButton } from '@/admin/kit'
import { PermissionRow, PermissionRows } from './PermissionRow'
import { NEW_MEMBER, PERMISSION_TABLE } from './permissionTable'
import { addMember } from './saveMembers'

/** Keeps what was typed while it is closed. */
export function AddMemberCard({ isOpen, onSaved }: { isOpen: boolean; onSaved: () => void }) {
  const [uid, setUid] = useState('')
  const [email, setEmail] = useState('')
  const [permissions, setPermissions] = useState(NEW_MEMBER)
  const [isSaving, setSaving] = useState(false)
  // save() sees the UID of the render in which it was pressed; this ref follows the later ones, so
  // the two can be compared after the wait.
  const typedUid = useRef(uid)
  useEffect(() => {
    typedUid.current = uid
  })

  async function save() {
    setSaving(true)
    const isAdded = await addMember({ uid, email }, permissions)
    setSaving(false)
    if (!isAdded) return
    // The next member may have been begun meanwhile.
    setUid(now => (now === uid ? '' : now))
    // If "a@x" was sent and "b@x" stands here now, it stays for the next member.
    setEmail(now => (now === email ? '' : now))
    // Compared by identity, which works because each change of a level builds a new object.
    setPermissions(now => (now === permissions ? NEW_MEMBER : now))
    // With another UID begun meanwhile the card stays open, although the save succeeded.
    if (typedUid.current === uid) onSaved()
  }

  // Only the drawing stops here. The component stays mounted, and its state with it, as long as
  // the parent keeps rendering it.
  if (!isOpen) return null
  return (
    <Card>
      <ConsoleText role="heading" aria-level={3} weight="bold">
        Add Member
      </ConsoleText>
      <ConsoleText tone="soft" size="body" style={styles.help}>
        Create the Firebase Auth user first (Firebase console → Authentication → Add user), then paste their
        UID below.
      </ConsoleText>
      <ConsoleField label="Firebase UID" value={uid} onChangeText={setUid} />
      <ConsoleField
        label="Email (for display)"
        value={email}
        onChangeText={setEmail}
        keyboardType="email-address"
      />
      <Caption>Initial permissions</Caption>
      <PermissionRows>
        {PERMISSION_TABLE.map(({ key, ...row }) => (
          <PermissionRow
            {...row}
            key={key}
            value={permissions[key]}
            onChange={level => setPermissions({ ...permissions, [key]: level })}
          />
        ))}
      </PermissionRows>
      <DmsButton
        label={isSaving ? 'Saving…' : 'Save Member'}
        disabled={isSaving}
        onPress={() => void save()}
        style={styles.save}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  help: { lineHeight: 19 },
  save: { alignSelf: 'flex-start' },
})
