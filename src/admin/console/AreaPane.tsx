import { useCallback } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ConsoleData } from '@/admin/data'
import { ConsoleText, consoleColors, Pane } from '@/admin/kit'
import { ErrorBoundary, Message, useStore } from '@/design'
import type { AreaId } from './areas'
import { AREA_VIEWS } from './areaViews'

interface AreaPaneProps {
  id: AreaId
  isShown: boolean
  onOpen: (id: AreaId) => void
}

export function AreaPane({ id, isShown, onOpen }: AreaPaneProps) {
  const Area = AREA_VIEWS[id]?.View ?? ComingSoon
  const show = useCallback(() => onOpen(id), [id, onOpen])
  return (
    <Pane isShown={isShown} onShow={show}>
      <ErrorBoundary>
        <Area />
      </ErrorBoundary>
    </Pane>
  )
}

/** Lies over the area while somebody waits for its list. */
export function LoadingCover() {
  if (!useStore(ConsoleData, state => state.isLoading)) return null
  return (
    <Message role="status" style={styles.cover}>
      <ActivityIndicator aria-label="Loading" size="large" color={consoleColors.active} />
      <ConsoleText tone="soft">Loading data...</ConsoleText>
    </Message>
  )
}

function ComingSoon() {
  return (
    <View style={styles.soon}>
      <ConsoleText weight="bold" size="lg">
        Coming Soon
      </ConsoleText>
      <ConsoleText tone="soft">This data system is not yet implemented</ConsoleText>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    backgroundColor: consoleColors.page,
  },
  soon: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
})
