import { type Ref, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Caption, ConsoleText, consoleColors, DMS_TOOLBAR_COLORS } from '@/admin/kit'
import { Control, type ScrollView, SideScroll, Toolbar, useResponsiveLayout } from '@/design'
import { type Area, type AreaId, bySection } from './areas'

interface TabBarProps {
  areas: readonly Area[]
  active: AreaId
  onOpen: (id: AreaId) => void
}

/** So much of the tabs before the active one stays in sight. */
const LEFT_OF_ACTIVE = 96

/** The areas, section by section: all in sight where there is room, on a phone in one row that is scrolled sideways. */
export function TabBar({ areas, active, onOpen }: TabBarProps) {
  const { breakpoint, isLow, width } = useResponsiveLayout()
  const isScrolled = breakpoint === 'phone' || isLow
  const bar = useRef<ScrollView>(null)
  const row = useRef<View>(null)
  const pills = useRef(new Map<AreaId, View | null>())

  // biome-ignore lint/correctness/useExhaustiveDependencies: also after the phone was turned
  useEffect(() => {
    if (!isScrolled || !row.current) return
    pills.current
      .get(active)
      ?.measureLayout(row.current, x => bar.current?.scrollTo({ x: x - LEFT_OF_ACTIVE }))
  }, [active, isScrolled, width])

  const tabs = (
    <Toolbar ref={row} role="tablist" style={[styles.row, !isScrolled && styles.wrapped]}>
      {bySection(areas).map(({ section, label, areas: own }, index) => (
        <View key={section} style={[styles.section, isScrolled && index > 0 && styles.divided]}>
          <Caption>{label}</Caption>
          <View style={styles.pills}>
            {own.map(area => (
              <Tab
                key={area.id}
                ref={pill => {
                  pills.current.set(area.id, pill)
                }}
                area={area}
                isActive={area.id === active}
                onOpen={onOpen}
              />
            ))}
          </View>
        </View>
      ))}
    </Toolbar>
  )
  if (!isScrolled) return <View style={styles.bar}>{tabs}</View>
  return (
    <SideScroll ref={bar} showsHorizontalScrollIndicator style={styles.bar}>
      {tabs}
    </SideScroll>
  )
}

interface TabProps {
  area: Area
  isActive: boolean
  onOpen: (id: AreaId) => void
  ref: Ref<View>
}

const Tab = ({ area: { id, label, enabled }, isActive, onOpen, ref }: TabProps) => (
  <Control
    ref={ref}
    role="tab"
    aria-selected={isActive}
    disabled={!enabled}
    gap={{ x: 6 }}
    onPress={() => onOpen(id)}
    style={({ pressed }) => [
      styles.pill,
      isActive && styles.active,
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
)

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
  wrapped: { flexWrap: 'wrap', columnGap: 24, rowGap: 4 },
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
  active: { backgroundColor: DMS_TOOLBAR_COLORS.primary },
  dimmed: { opacity: 0.5 },
  pressed: { opacity: 0.8 },
})
