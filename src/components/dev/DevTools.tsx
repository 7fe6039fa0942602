/*
 * Holds the one flag that the overlay and the floating buttons share: the buttons flip it, and the
 * overlay can only clear it.
 */
import { useState } from 'react'
import type { NavigationRef } from '@/design'
import { DevFloatingButtons } from './DevFloatingButtons'
import { DevOverlay } from './DevOverlay'

/** Floats over every screen. An open overlay stays when developer mode ends. */
export function DevTools({ navigationRef }: { navigationRef: NavigationRef }) {
  // DevOverlay is rendered even while this is false, so that its chosen tab and reset flag are
  // kept between openings.
  const [overlayVisible, setOverlayVisible] = useState(false)
  return (
    <>
      <DevOverlay
        visible={overlayVisible}
        onHide={() => setOverlayVisible(false)}
        navigationRef={navigationRef}
      />
      <DevFloatingButtons
        overlayVisible={overlayVisible}
        onToggleOverlay={() => setOverlayVisible(!overlayVisible)}
      />
    </>
  )
}
