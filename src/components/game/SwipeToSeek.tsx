import { type ReactNode, useMemo, useRef } from 'react'
import { type NativeTouchEvent, PanResponder, StyleSheet, View, type ViewStyle } from 'react-native'
import { PreferencesManager } from '@/core'
import { ignoreDragClick, withoutGlide } from '@/design'
import { clock } from '@/platform/clock'
import { haptics } from '@/platform/haptics'
import { type SeekBounds, SwipeSteps } from './swipeSteps'

/** Less is a tap. */
const ACTIVATION_PX = 10
const HAPTIC_PAUSE_MS = 40

let lastTickMs = 0

function tick() {
  const now = clock.monotonicMs()
  if (PreferencesManager.preferences.playback.hapticsEnabled === false || now - lastTickMs < HAPTIC_PAUSE_MS)
    return
  lastTickMs = now
  haptics.tick()
}

interface Props {
  enabled: boolean
  onSeekBeats: (beats: number) => void
  getInitialBounds?: () => SeekBounds | null
  children: ReactNode
}

/** While a game rests, dragging up and down moves through it bar by bar. */
export function SwipeToSeek({ enabled, onSeekBeats, getInitialBounds, children }: Props) {
  const latest = useRef({ enabled, onSeekBeats, getInitialBounds })
  latest.current = { enabled, onSeekBeats, getInitialBounds }

  const handlers = useMemo(() => {
    let startY = 0
    let steps = new SwipeSteps(null)
    let isAlone = true
    /** Two fingers enlarge the page. The one that stays longer still belongs to that. */
    const staysAlone = ({ touches }: NativeTouchEvent) => {
      isAlone &&= touches.length === 1
      return isAlone
    }
    return PanResponder.create({
      onStartShouldSetPanResponderCapture({ nativeEvent }) {
        startY = nativeEvent.pageY
        isAlone = nativeEvent.touches.length === 1
        return false
      },
      onMoveShouldSetPanResponder: ({ nativeEvent }, { dx, dy }) =>
        latest.current.enabled &&
        staysAlone(nativeEvent) &&
        Math.abs(dy) >= ACTIVATION_PX &&
        Math.abs(dx) < ACTIVATION_PX,
      onPanResponderGrant() {
        steps = new SwipeSteps(latest.current.getInitialBounds?.() ?? null)
      },
      onPanResponderMove({ nativeEvent }) {
        if (!latest.current.enabled) return // the beat has started again under the finger
        if (!staysAlone(nativeEvent)) return
        const beats = steps.moveTo(nativeEvent.pageY - startY)
        if (!beats) return
        latest.current.onSeekBeats(beats)
        tick()
      },
      onPanResponderRelease: ignoreDragClick,
    }).panHandlers
  }, [])

  return (
    <View {...handlers} ref={withoutGlide} style={styles.area}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  // A mouse that drags would mark the words, and a finger would make the browser load the page anew.
  area: { flex: 1, userSelect: 'none', touchAction: 'pinch-zoom' } as ViewStyle,
})
