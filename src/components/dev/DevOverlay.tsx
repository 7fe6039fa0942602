/*
 * Draws a size-limited panel with two tabs and mounts only the contents of the chosen one. The
 * panel owns the tab choice and the reset flag, and hands the flag and its setter through the
 * playback tab to the reset button. Closing is up to the parent: the playback tab calls onHide,
 * and the parent then passes visible as false.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { type NavigationRef, ScrollView, Toolbar } from '@/design'
import { DevColorsTab } from './DevColorsTab'
import { DevPlaybackTab } from './DevPlaybackTab'
import { TabButton } from './TabButton'

interface Props {
  visible: boolean
  onHide: () => void
  navigationRef: NavigationRef
}

const TOP = 100
const MARGIN = 12
const LEAST_WIDTH = 120

/** A panel over the running app, which stays in use around it. */
export function DevOverlay({ visible, onHide, navigationRef }: Props) {
  const { width, height } = useWindowDimensions()
  const [tab, setTab] = useState<'playback' | 'colors'>('playback')
  const [isResetting, setResetting] = useState(false)
  // Stands after the hooks, because React needs them called in the same order at every render. The
  // component stays mounted while hidden, so the panel opens again on the tab last chosen.
  if (!visible) return null
  // In a window of 390 by 844 the panel gets at most 195 by 732. In windows narrower than 240,
  // half the width would fall below LEAST_WIDTH, so 120 holds instead.
  const size = { maxWidth: Math.max(LEAST_WIDTH, width / 2), maxHeight: height - TOP - MARGIN }
  return (
    <View role="region" aria-label="Developer tools" style={[styles.panel, size]}>
      <Toolbar role="tablist" style={styles.tabs}>
        <TabButton label="Playback" active={tab === 'playback'} onPress={() => setTab('playback')} />
        <TabButton label="Colors" active={tab === 'colors'} onPress={() => setTab('colors')} />
      </Toolbar>
      <ScrollView
        role="tabpanel"
        tabIndex={0}
        style={tab === 'colors' && styles.colors}
        contentContainerStyle={styles.contents}
      >
        {tab === 'playback' ? (
          <DevPlaybackTab {...{ onHide, navigationRef, isResetting, setResetting }} />
        ) : (
          <DevColorsTab />
        )}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    top: TOP,
    left: MARGIN,
    minWidth: LEAST_WIDTH,
    zIndex: 9997,
    elevation: 9997,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: 'rgba(17, 17, 24, 0.92)',
  },
  tabs: { flexDirection: 'row', paddingHorizontal: 12, paddingTop: 4 },
  colors: { maxHeight: 360 },
  contents: { padding: 12, gap: 8 },
})
