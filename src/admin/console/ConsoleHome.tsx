import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAdminAuth } from '@/admin/access'
import { Caption, CONSOLE_TAG, ConsoleText, consoleColors, DmsButton } from '@/admin/kit'
import { mayLeaveEditors } from '@/components/editor'
import { Logger } from '@/core'
import { Control, ScrollView } from '@/design'
import { type Area, type AreaId, bySection, DMS_SECTION_LABELS } from './areas'

interface ConsoleHomeProps {
  areas: readonly Area[]
  onOpen: (id: AreaId) => void
}

export function ConsoleHome({ areas, onOpen }: ConsoleHomeProps) {
  const admin = areas.filter(({ section }) => section === 'admin')
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <ConsoleText role="heading" aria-level={2} tone="soft">
        Pick a system to manage.
      </ConsoleText>
      <View style={styles.columns}>
        {bySection(areas.filter(({ section }) => section !== 'admin')).map(
          ({ section, label, areas: own }) => (
            <View key={section} style={styles.column}>
              <Caption>{label}</Caption>
              {own.map(area => (
                <AreaCard key={area.id} area={area} onPress={() => onOpen(area.id)} />
              ))}
            </View>
          ),
        )}
      </View>
      {admin.length > 0 && (
        <View style={styles.admin}>
          <Caption>{DMS_SECTION_LABELS.admin}</Caption>
          {admin.map(({ id, label, enabled }) => (
            <Control
              key={id}
              role="link"
              disabled={!enabled}
              gap={{ x: 20, y: 28 }}
              onPress={() => onOpen(id)}
            >
              <ConsoleText tone={enabled ? 'text' : 'faint'} style={styles.link}>
                {enabled ? label : `${label} (Soon)`}
              </ConsoleText>
            </Control>
          ))}
        </View>
      )}
      <SignOut />
    </ScrollView>
  )
}

function AreaCard({ area: { label, enabled }, onPress }: { area: Area; onPress: () => void }) {
  return (
    <Control
      role="link"
      disabled={!enabled}
      gap={{ y: 8 }}
      onPress={onPress}
      style={({ pressed }) => [styles.card, !enabled && styles.dimmed, pressed && styles.pressed]}
    >
      <ConsoleText weight="semibold" style={{ flex: 1 }}>
        {label}
      </ConsoleText>
      <ConsoleText tone="faint" aria-hidden={enabled}>
        {enabled ? '›' : 'Soon'}
      </ConsoleText>
    </Control>
  )
}

function SignOut() {
  const { user, signOut } = useAdminAuth()
  const [isLeaving, setLeaving] = useState(false)
  async function leave() {
    if (!(await mayLeaveEditors())) return
    setLeaving(true)
    await signOut().catch(error => {
      Logger.warn(CONSOLE_TAG, 'Sign-out failed', error)
      setLeaving(false)
    })
  }
  return (
    <View style={styles.account}>
      <ConsoleText tone="soft" numberOfLines={1} style={{ flexShrink: 1 }}>
        {user.email ?? user.uid}
      </ConsoleText>
      <DmsButton
        label={isLeaving ? 'Signing out…' : 'Sign Out'}
        color={consoleColors.line}
        disabled={isLeaving}
        onPress={() => void leave()}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 1400, alignSelf: 'center', padding: 16, gap: 20 },
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 },
  column: { flexGrow: 1, flexShrink: 1, flexBasis: 240, minWidth: 0, gap: 8 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: 16,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.raised,
  },
  dimmed: { opacity: 0.5 },
  pressed: { opacity: 0.8 },
  admin: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 20,
    rowGap: 28,
    paddingTop: 20,
    borderTopWidth: 1,
    borderTopColor: consoleColors.line,
  },
  link: { textDecorationLine: 'underline' },
  account: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
})
