import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type NavigationRef, useDesignTokens, useResponsiveLayout, useShellChrome } from '@/design'
import { DoubleTapShield } from '../DoubleTapShield'
import { LaterPart } from '../LaterPart'
import { PARTS } from '../routes'
import { SidebarV1 } from './SidebarV1'
import { SidebarV2 } from './SidebarV2'
import { useSidebar } from './useSidebar'

const SIDEBAR_WIDTH = 280

interface LandscapeShellProps {
  navigationRef: NavigationRef
  children: ReactNode
}

/** On desktop windows a sidebar stands beside the routes. */
export function LandscapeShell({ navigationRef, children }: LandscapeShellProps) {
  const { breakpoint } = useResponsiveLayout()
  const { sidebarHidden } = useShellChrome()
  return (
    <View style={styles.window}>
      {breakpoint === 'desktop' && !sidebarHidden && <DesktopSidebar navigationRef={navigationRef} />}
      <View key="routes" role="main" style={styles.routes}>
        {children}
      </View>
    </View>
  )
}

function DesktopSidebar({ navigationRef }: { navigationRef: NavigationRef }) {
  const { name, surface } = useDesignTokens()
  const { bottom } = useSafeAreaInsets()
  const sidebar = useSidebar(navigationRef)
  const Entries = name === 'v2' ? SidebarV2 : SidebarV1
  return (
    <View role="navigation" aria-label="Main" style={styles.sidebar}>
      <Entries {...sidebar} />
      <DoubleTapShield shown={sidebar.route} />
      {sidebar.hasPlayer && (
        <View style={[styles.player, { borderTopColor: surface.cardBorder, paddingBottom: bottom }]}>
          <LaterPart code={PARTS.sidebarPlayer} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1, flexDirection: 'row' },
  sidebar: { width: SIDEBAR_WIDTH, overflow: 'hidden' },
  player: { borderTopWidth: StyleSheet.hairlineWidth },
  routes: { flex: 1 },
})
