/*
 * Sets the sidebar and the routes side by side in one row. DesktopSidebar asks useSidebar once and
 * hands the whole result to the entries of whichever design is active, then uses its route and
 * hasPlayer itself for the shield and the player strip.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type NavigationRef, SettlingShield, useDesignTokens, useShellChrome } from '@/design'
import { LaterPart } from '../LaterPart'
import { PARTS } from '../routes'
import { SidebarEntries } from './firstDesign/SidebarEntries'
import { SidebarV2 } from './SidebarV2'
import { useSidebar } from './useSidebar'

interface LandscapeShellProps {
  navigationRef: NavigationRef
  children: ReactNode
}

/** On desktop windows a sidebar stands beside the routes. */
export function LandscapeShell({ navigationRef, children }: LandscapeShellProps) {
  // At width 0 the sidebar is not mounted and its hooks do not run. The routes keep their key and
  // place either way, so React does not remount the pages when the width changes.
  const { sidebarWidth } = useShellChrome()
  return (
    <View style={styles.window}>
      {sidebarWidth > 0 && <DesktopSidebar width={sidebarWidth} navigationRef={navigationRef} />}
      <View key="routes" role="main" style={styles.routes}>
        {children}
      </View>
    </View>
  )
}

function DesktopSidebar({ width, navigationRef }: { width: number; navigationRef: NavigationRef }) {
  const { name, surface } = useDesignTokens()
  const { bottom } = useSafeAreaInsets()
  const sidebar = useSidebar(navigationRef)
  // Both take the same Sidebar props. Switching the design mounts the other component, so local
  // state such as an open tools group is lost.
  const Entries = name === 'v2' ? SidebarV2 : SidebarEntries
  return (
    <View role="navigation" aria-label="Main" style={[styles.sidebar, { width }]}>
      <Entries {...sidebar} />
      <SettlingShield shown={sidebar.route} />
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
  sidebar: { overflow: 'hidden' },
  player: { borderTopWidth: StyleSheet.hairlineWidth },
  routes: { flex: 1 },
})
