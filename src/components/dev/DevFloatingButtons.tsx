/*
 * Draws a pill that toggles the developer overlay and can be dragged about, in developer mode
 * only. A pan responder follows the gesture: the grant notes where the pill stands, moves beyond
 * the slop shift it within reach, and a release after a drag calls off the click. Whether the
 * overlay is open belongs to the parent, while the place belongs to the pill.
 */
import { useEffect, useRef, useState } from 'react'
import {
  PanResponder,
  type PanResponderGestureState,
  Platform,
  StyleSheet,
  Text,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native'
import { Control, createMotion, ignoreDragClick, Moving, useDevMode } from '@/design'
import { ANCHOR_LEFT, ANCHOR_TOP_OFFSET, keepInReach } from './pillPlace'

interface Props {
  overlayVisible: boolean
  onToggleOverlay: () => void
}

/** The developer's way into the overlay, from every screen. */
export const DevFloatingButtons = (props: Props) => useDevMode() && <Pill {...props} />

/** Less is a tap. */
const SLOP = 5

/** Stays where it is dropped until developer mode ends. */
function Pill({ overlayVisible, onToggleOverlay }: Props) {
  const window = useWindowDimensions()
  // Made once, so the motion object stays the same over all renders. Moves set it directly and
  // need no React state.
  const [place] = useState(() => createMotion())
  // The responder below is made once and would otherwise know only the sizes of the first render.
  // Until the first layout the pill counts as 0 by 0.
  const sizes = useRef({ pill: { width: 0, height: 0 }, window })
  // Without a dependency list this runs after each render, so the next move knows a resized
  // window.
  useEffect(() => {
    sizes.current.window = window
  })

  const [drag] = useState(() => {
    // `shift` is the distance from the anchor and outlives a drag; `start` is its value when the
    // current gesture began.
    let shift = { x: 0, y: 0 }
    let start = shift
    let isDragged = false
    // The larger of the two distances decides: (4, 5) is still a tap, (0, 6) is a drag.
    const isDrag = (_: unknown, { dx, dy }: PanResponderGestureState) =>
      Math.max(Math.abs(dx), Math.abs(dy)) > SLOP
    return PanResponder.create({
      // A quick mouse is off the pill with its first move, and the browser then asks nobody.
      onStartShouldSetPanResponderCapture: () => Platform.OS === 'web',
      onMoveShouldSetPanResponder: isDrag,
      onPanResponderGrant() {
        // `dx` and `dy` count from the start of each gesture, so a new drag has to add to the old
        // place: 40 and then 10 more gives 50.
        start = shift
        isDragged = false
      },
      onPanResponderMove(event, gesture) {
        // Once a drag, it stays one: a pill brought back to within the slop still follows the
        // finger.
        if (!isDragged && !isDrag(event, gesture)) return
        isDragged = true
        const { dx, dy } = gesture
        const { pill, window } = sizes.current
        // Keeps the limited place, not the raw one, so the next drag starts from where the pill is
        // seen.
        shift = keepInReach({ x: start.x + dx, y: start.y + dy }, pill, window)
        place.set(shift)
      },
      // Only after a drag, since the click of a tap must still reach `onToggleOverlay`.
      onPanResponderRelease: () => isDragged && ignoreDragClick(),
    }).panHandlers
  })

  return (
    <Moving
      by={place}
      {...drag}
      style={styles.place}
      onLayout={({ nativeEvent }) => {
        sizes.current.pill = nativeEvent.layout
      }}
    >
      <Control
        aria-expanded={overlayVisible}
        gap={{ x: 0, y: 0 }} // what lies around it belongs to the app
        onPress={onToggleOverlay}
        style={({ pressed }) => [styles.pill, overlayVisible && styles.open, pressed && styles.pressed]}
      >
        <Text style={styles.label}>Dev</Text>
      </Control>
    </Moving>
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: ANCHOR_LEFT,
    top: '50%',
    marginTop: ANCHOR_TOP_OFFSET,
    zIndex: 9998,
    elevation: 9998,
    touchAction: 'none',
    userSelect: 'none',
  } as ViewStyle,
  pill: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 16,
    backgroundColor: 'rgba(107, 114, 128, 0.9)',
  },
  open: { backgroundColor: 'rgba(34, 197, 94, 0.9)' },
  pressed: { opacity: 0.7 },
  label: { color: '#FFFFFF', fontFamily: 'Nunito-SemiBold', fontSize: 12 },
})
