import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { clock } from '@/platform/clock'

const DOUBLE_TAP_MS = 300

/** Keeps the second half of a double tap from a screen that its first half has opened. */
export function DoubleTapShield() {
  const [isUp, setUp] = useState(true)
  useFocusEffect(
    useCallback(() => {
      setUp(true)
      return clock.after(DOUBLE_TAP_MS, () => setUp(false))
    }, []),
  )
  return isUp && <View style={styles.shield} aria-hidden />
}

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, zIndex: 1 } })
