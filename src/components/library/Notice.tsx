import { type ReactNode, useCallback, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { createMotion, spacing, useReducedMotion } from '@/design'

const GLIDE_MS = 300

interface Props {
  /** Told how much room it leaves. */
  onGone: (height: number) => void
  children: ReactNode
}

/** A line above a list. */
export function Notice({ onGone, children }: Props) {
  const height = useRef(0)
  useLayoutEffect(() => () => onGone(height.current), [onGone])
  return (
    <View
      style={styles.notice}
      onLayout={({ nativeEvent }) => {
        height.current = nativeEvent.layout.height
      }}
    >
      {children}
    </View>
  )
}

/** Lets a list glide into the room that a notice leaves: jumping, it would put another beat under the finger. */
export function useGlide() {
  const [motion] = useState(createMotion)
  const isStill = useReducedMotion()
  const fill = useCallback(
    (height: number) => {
      if (isStill) return
      motion.set({ y: height })
      void motion.to({ y: 0 }, GLIDE_MS)
    },
    [motion, isStill],
  )
  return { motion, fill }
}

const styles = StyleSheet.create({ notice: { paddingBottom: spacing.md } })
