import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors, DmsButton, PickerModalShell } from '@/admin/kit'
import { Control, RadioGroup } from '@/design'
import { type AdminAuthContext, useAdminAuth } from './AdminAuthProvider'

const nameOf = ({ viewAsUid, impersonatedAdmin }: AdminAuthContext) =>
  impersonatedAdmin?.email || (viewAsUid ?? '').slice(0, 8)

const capitalised = (text = '') => text.charAt(0).toUpperCase() + text.slice(1)

/** Lets an owner see the console as another maker does. */
export function ViewAsRoleToggle() {
  const access = useAdminAuth()
  const { isOwner, viewAsUid, setViewAsUid, allAdmins, user } = access
  const [isOpen, setOpen] = useState(false)
  if (!isOwner) return null

  const others = allAdmins.filter(({ uid }) => uid !== user.uid)
  const choose = (uid: string | null) => {
    setViewAsUid(uid)
    setOpen(false)
  }
  return (
    <>
      <DmsButton
        label={viewAsUid ? `👁 Viewing as: ${nameOf(access)}` : '👁 View as role…'}
        color={viewAsUid ? consoleColors.preview : consoleColors.line}
        onPress={() => setOpen(true)}
      />
      <PickerModalShell visible={isOpen} onClose={() => setOpen(false)} title="View as…">
        <ConsoleText tone="soft" size="body" style={styles.help}>
          UI re-renders with the target user's permissions. Your actual access is unchanged — this is just a
          preview.
        </ConsoleText>
        <RadioGroup label="View as…" closes style={styles.options}>
          <Option label="View as myself (owner)" chosen={!viewAsUid} onPress={() => choose(null)} />
          {others.map(({ uid, email, role }) => (
            <Option
              key={uid}
              label={email || uid}
              detail={capitalised(role)}
              chosen={uid === viewAsUid}
              onPress={() => choose(uid)}
            />
          ))}
          {others.length === 0 && (
            <ConsoleText tone="faint">No other admins yet. Add one in the Members tab.</ConsoleText>
          )}
        </RadioGroup>
      </PickerModalShell>
    </>
  )
}

interface OptionProps {
  label: string
  detail?: string
  chosen: boolean
  onPress: () => void
}

function Option({ label, detail, chosen, onPress }: OptionProps) {
  return (
    <Control
      role="radio"
      aria-checked={chosen}
      gap={{ x: 0, y: 6 }}
      onPress={onPress}
      style={({ pressed }) => [styles.option, chosen && styles.chosen, pressed && styles.pressed]}
    >
      <ConsoleText weight="semibold">{label}</ConsoleText>
      {detail ? (
        <ConsoleText tone="soft" size="body">
          {detail}
        </ConsoleText>
      ) : null}
    </Control>
  )
}

export function ViewAsBanner() {
  const access = useAdminAuth()
  if (!access.viewAsUid) return null
  return (
    <View style={styles.banner}>
      <ConsoleText weight="semibold" style={styles.bannerText}>
        Viewing as {nameOf(access)} ({access.impersonatedAdmin?.role ?? 'unknown'})
      </ConsoleText>
      <DmsButton label="Exit" color="rgba(0, 0, 0, 0.35)" onPress={() => access.setViewAsUid(null)} />
    </View>
  )
}

const styles = StyleSheet.create({
  help: { lineHeight: 19 },
  options: { gap: 6 },
  option: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: consoleColors.line,
  },
  chosen: { borderColor: consoleColors.preview, backgroundColor: 'rgba(126, 63, 242, 0.25)' },
  pressed: { opacity: 0.8 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 6,
    backgroundColor: consoleColors.preview,
    zIndex: 1,
  },
  bannerText: { flex: 1 },
})
