import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDesignTokens, useResponsiveLayout, useShellChrome } from '@/design'
import { SidebarV1 } from './SidebarV1'
import { SidebarV2 } from './SidebarV2'
import type { NavigationRef } from './useSidebar'

const SIDEBAR_WIDTH = 280

interface LandscapeShellProps {
  navigationRef: NavigationRef
  children: ReactNode
}

/** On desktop windows a sidebar stands beside the routes. */
export function LandscapeShell({ navigationRef, children }: LandscapeShellProps) {
  const { breakpoint } = useResponsiveLayout()
  const { sidebarHidden } = useShellChrome()
  const Sidebar = useDesignTokens().name === 'v2' ? SidebarV2 : SidebarV1
  const hasSidebar = breakpoint === 'desktop' && !sidebarHidden
  return (
    <View style={styles.window}>
      {hasSidebar && (
        <View role="navigation" aria-label="Main" style={styles.sidebar}>
          <Sidebar navigationRef={navigationRef} />
        </View>
      )}
      <View key="routes" role="main" style={styles.routes}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1, flexDirection: 'row' },
  sidebar: { width: SIDEBAR_WIDTH, overflow: 'hidden' },
  routes: { flex: 1 },
})
