/*
 * Draws a button that calls onSkip once, after an unbroken hold of two seconds, while a fill
 * slides across it. Press and release both start a movement through goTo, which records it in a
 * ref, so that the position can be worked out from the clock at any moment. The press then waits
 * for its fill and for late touches, and goes on only if its own movement is still the current
 * one.
 */
import { useRef, useState } from 'react'
import { Easing, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Control, createMotion, Moving, rgbaOf, ThemedText, useTheme } from '@/design'
import { afterLatePresses, clock } from '@/platform/clock'

const HOLD_MS = 2000
const LONGEST_UNWIND_MS = 250
const SHORTEST_UNWIND_MS = 120

/** Where a steady movement between 0 and 1 stands now. */
const progressOf = ({ from, to, startedAt, durationMs }: typeof AT_REST) =>
  from + (to - from) * Math.min(1, (clock.monotonicMs() - startedAt) / durationMs)

/**
 * A movement from 0 to 0, so progressOf gives 0 before the first press. The duration is 1 because
 * progressOf divides by it.
 */
const AT_REST = { from: 0, to: 0, startedAt: 0, durationMs: 1 }

/** Ends the tutorial once it has been held long enough, so that no stray touch does. */
export function HoldToSkipButton({ onSkip }: { onSkip: () => void }) {
  const insets = useSafeAreaInsets()
  const { borderRadius, colors } = useTheme()
  const [fill] = useState(() => createMotion())
  const width = useRef(0)
  const movement = useRef(AT_REST)
  const hasFired = useRef(false)

  // The old movement must be read before it is overwritten, so that the new one starts where the
  // fill stands. Each call stores a new object, by which press recognises its own movement.
  const goTo = (to: 0 | 1, durationMs: number) => {
    movement.current = { from: progressOf(movement.current), to, startedAt: clock.monotonicMs(), durationMs }
    return fill.to({ x: to * width.current }, durationMs, Easing.linear)
  }
  const press = async () => {
    if (hasFired.current) return
    const filled = goTo(1, HOLD_MS)
    const held = movement.current
    // On a busy phone the finger may have left long before that is heard.
    await new Promise<void>(passed => afterLatePresses(HOLD_MS, passed))
    // A release, or a release and another press, has put a different object into movement by now,
    // and this older press must then end without effect.
    if (!(await filled) || movement.current !== held || hasFired.current) return
    hasFired.current = true
    onSkip()
  }
  const release = () => {
    if (hasFired.current) return
    // The way back takes as long as the fill has come far: let go after 1000 ms it stands at 0.5
    // and needs 125 ms. After 400 ms it would be 0.2 * 250 = 50 ms, which is raised to 120.
    const unwindMs = progressOf(movement.current) * LONGEST_UNWIND_MS
    void goTo(0, Math.max(SHORTEST_UNWIND_MS, unwindMs))
  }

  return (
    <View style={[styles.corner, { bottom: insets.bottom + 12, right: insets.right + 24 }]}>
      <Control onPressIn={() => void press()} onPressOut={release} label="Hold to skip">
        <View
          style={[styles.face, { borderRadius: borderRadius.sm }]}
          onLayout={({ nativeEvent }) => {
            width.current = nativeEvent.layout.width
          }}
        >
          <Moving by={fill} style={[styles.fill, { backgroundColor: rgbaOf(colors.brand.cta, 0.35) }]} />
          <ThemedText selectable={false} font="body" weight="bold" size="md">
            {'Hold to Skip >>'}
          </ThemedText>
        </View>
      </Control>
    </View>
  )
}

/**
 * The fill starts one full width to the left, where overflow hides it, and covers the face once
 * moved by the measured width.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', zIndex: 1 },
  face: { overflow: 'hidden', height: 32, justifyContent: 'center', paddingHorizontal: 8 },
  fill: { position: 'absolute', top: 0, bottom: 0, left: '-100%', width: '100%' },
})
