import { type ReactNode, useCallback, useContext } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useConsoleData } from '@/admin/data'
import { ConsoleText, consoleColors } from '@/admin/kit'
import { EditorsShow, EditorsShown } from '@/components/editor'
import { ErrorBoundary } from '@/design'
import type { AreaId } from './areas'
import { AREA_VIEWS } from './areaViews'

interface AreaPaneProps {
  id: AreaId
  isShown: boolean
  onOpen: (id: AreaId) => void
}

/** An area that was opened stays as it is behind the others, so that nothing typed in it is lost. */
export function AreaPane({ id, isShown, onOpen }: AreaPaneProps) {
  const View = AREA_VIEWS[id]?.View ?? ComingSoon
  const show = useCallback(() => onOpen(id), [id, onOpen])
  return (
    <EditorsShow value={show}>
      <Pane isShown={isShown}>
        <ErrorBoundary>
          <View />
        </ErrorBoundary>
      </Pane>
    </EditorsShow>
  )
}

export function Pane({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const isUncovered = useContext(EditorsShown)
  return (
    <EditorsShown value={isShown && isUncovered}>
      <View style={[styles.pane, !isShown && styles.hidden]}>{children}</View>
    </EditorsShown>
  )
}

/** Lies over the area while somebody waits for its list. */
export function LoadingCover() {
  if (!useConsoleData(state => state.isLoading)) return null
  return (
    <View role="status" style={styles.cover}>
      <ActivityIndicator aria-label="Loading" size="large" color={consoleColors.active} />
      <ConsoleText tone="soft">Loading data...</ConsoleText>
    </View>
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
  pane: { flex: 1 },
  hidden: { display: 'none' },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    backgroundColor: consoleColors.page,
  },
  soon: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
})
