import { useEffect, useState } from 'react'
import { Platform, StyleSheet, View, type ViewProps } from 'react-native'
import { afterLatePresses } from '@/platform/clock'
import { DOUBLE_TAP_MS, forgetPress } from '../doubleTap'

/**
 * Takes the presses that were meant for what stood here until a moment ago. That a double press reaches nothing new is
 * seen to everywhere; this is for what comes or moves by itself, for rows that are used again for another record, and
 * for the row that follows when one is removed. It lies over its parent, and does nothing while `shown` stays the same.
 */
export function SettlingShield({ shown }: { shown: unknown }) {
  const [settled, setSettled] = useState<unknown>()
  useEffect(() => afterLatePresses(DOUBLE_TAP_MS, () => setSettled(() => shown)), [shown])
  return settled !== shown && <View {...taking} style={styles.shield} aria-hidden />
}

const taking =
  Platform.OS === 'web' &&
  ({
    onMouseDown: (event: Event) => event.preventDefault(), // it would take the focus from where it was
    onClick: forgetPress,
  } as ViewProps)

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, zIndex: 1 } })
