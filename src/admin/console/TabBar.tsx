import { useEffect, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Caption, ConsoleText, consoleColors } from '@/admin/kit'
import { Control } from '@/design'
import { type Area, type AreaId, bySection } from './areas'

interface TabBarProps {
  areas: readonly Area[]
  active: AreaId
  onOpen: (id: AreaId) => void
}

/** So much of the tabs before the active one stays in sight. */
const LEFT_OF_ACTIVE = 96

/** The areas in one row, section by section. */
export function TabBar({ areas, active, onOpen }: TabBarProps) {
  const bar = useRef<ScrollView>(null)
  const row = useRef<View>(null)
  const pills = useRef(new Map<AreaId, View | null>())

  useEffect(() => {
    if (!row.current) return
    pills.current
      .get(active)
      ?.measureLayout(row.current, x => bar.current?.scrollTo({ x: x - LEFT_OF_ACTIVE }))
  }, [active])

  return (
    <ScrollView ref={bar} horizontal style={styles.bar}>
      <View ref={row} role="tablist" style={styles.row}>
        {bySection(areas).map(({ section, label, areas }, index) => (
          <View key={section} style={[styles.section, index > 0 && styles.divided]}>
            <Caption>{label}</Caption>
            <View style={styles.pills}>
              {areas.map(({ id, label, enabled }) => (
                <Control
                  key={id}
                  ref={pill => {
                    pills.current.set(id, pill)
                  }}
                  role="tab"
                  aria-selected={id === active}
                  disabled={!enabled}
                  gap={{ x: 6 }}
                  onPress={() => onOpen(id)}
                  style={({ pressed }) => [
                    styles.pill,
                    id === active && styles.active,
                    !enabled && styles.dimmed,
                    pressed && styles.pressed,
                  ]}
                >
                  <ConsoleText size="body" weight="semibold">
                    {label}
                  </ConsoleText>
                  {!enabled && (
                    <ConsoleText size="caption" tone="soft">
                      Soon
                    </ConsoleText>
                  )}
                </Control>
              ))}
            </View>
          </View>
        ))}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexGrow: 0,
    flexShrink: 0,
    backgroundColor: consoleColors.bar,
    borderBottomWidth: 1,
    borderBottomColor: consoleColors.line,
    zIndex: 1,
  },
  row: { flexDirection: 'row', paddingHorizontal: 12, paddingVertical: 8, gap: 12 },
  section: { gap: 6 },
  divided: { borderLeftWidth: 1, borderLeftColor: consoleColors.line, paddingLeft: 12 },
  pills: { flexDirection: 'row', gap: 6, paddingBottom: 4 },
  pill: {
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 17,
    backgroundColor: consoleColors.raised,
  },
  active: { backgroundColor: '#3a5a8a' },
  dimmed: { opacity: 0.5 },
  pressed: { opacity: 0.8 },
})
