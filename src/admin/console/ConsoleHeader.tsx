import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ViewAsBanner, ViewAsRoleToggle } from '@/admin/access'
import { ConsoleData } from '@/admin/data'
import { BackControl, ConsoleText, consoleColors, DmsButton } from '@/admin/kit'
import { mayDropEdits } from '@/components/editor'
import { staysOnDevice } from '@/core'
import { AppIcon, Control, useResponsiveLayout, useStore } from '@/design'
import type { AreaView } from './areaViews'

interface ConsoleHeaderProps {
  isHome: boolean
  onHome: () => void
  view?: AreaView
}

export function ConsoleHeader({ isHome, onHome, view }: ConsoleHeaderProps) {
  const { top } = useSafeAreaInsets()
  const { isLow } = useResponsiveLayout()
  const isLoading = useStore(ConsoleData, state => state.isLoading)
  const { refreshes, replacesEdits } = view ?? {}
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <ViewAsBanner />
      <View style={styles.row}>
        <View style={styles.start}>
          <BackControl />
          <Control
            label="DMS home"
            aria-pressed={isHome}
            gap={{ left: 8, right: 8 }}
            onPress={onHome}
            style={({ pressed }) => [styles.home, isHome && styles.isHome, pressed && styles.pressed]}
          >
            <AppIcon name="house" size={22} color={consoleColors.text} />
          </Control>
          <ConsoleText role="heading" aria-level={1} weight="bold" numberOfLines={1} style={styles.title}>
            Data Management Systems
          </ConsoleText>
        </View>
        <View style={styles.tools}>
          <ViewAsRoleToggle />
          {refreshes && (
            <DmsButton
              label="Refresh"
              disabled={isLoading}
              onPress={async () => {
                if (!replacesEdits || (await mayDropEdits())) await ConsoleData.refresh(refreshes)
              }}
            />
          )}
          {view?.HeaderTools && <view.HeaderTools />}
        </View>
      </View>
      {staysOnDevice && !isLow && (
        <ConsoleText size="body" style={styles.notice}>
          Without a cloud project, changes stay on this device.
        </ConsoleText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    backgroundColor: consoleColors.bar,
    borderBottomWidth: 1,
    borderBottomColor: consoleColors.line,
    zIndex: 2,
  },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    rowGap: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  start: { flexDirection: 'row', alignItems: 'center', gap: 8, flexShrink: 1 },
  home: { padding: 10, borderRadius: 8 },
  isHome: { backgroundColor: consoleColors.line },
  pressed: { opacity: 0.8 },
  title: { flexShrink: 1, fontSize: 18 },
  tools: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  notice: { paddingHorizontal: 12, paddingBottom: 6, color: consoleColors.amber },
})
