/*
 * Asks for a long press before it skips, and shows how far the press has come. Pressing slides a
 * tinted layer in from the left, and letting go puts it back at once.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, createMotion, Moving, rgbaOf, ThemedText, useTheme } from '@/design'

/**
 * The fill and the long press share this time, so the layer is full when the skip comes.
 */
const HOLD_MS = 3000
const WIDTH = 140

/** Fills while it is held, and skips when it is full. */
export function HoldToSkip({ onSkip }: { onSkip?: () => void }) {
  const { colors } = useTheme()
  // Starts one whole width to the left, where the row's hidden overflow cuts it off.
  const [fill] = useState(() => createMotion({ x: -WIDTH }))
  return (
    <Control
      onLongPress={onSkip}
      delayLongPress={HOLD_MS}
      onPressIn={() => void fill.to({ x: 0 }, HOLD_MS)}
      onPressOut={() => fill.set({ x: -WIDTH })}
    >
      <View style={styles.row}>
        <Moving by={fill} style={[styles.fill, { backgroundColor: rgbaOf(colors.brand.cta, 0.2) }]} />
        <ThemedText font="body">Hold to Skip</ThemedText>
        <AppIcon name="chevronRight" size={20} color={colors.text.primary} />
      </View>
    </Control>
  )
}

const styles = StyleSheet.create({
  row: {
    width: WIDTH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  fill: { position: 'absolute', top: 0, bottom: 0, left: 0, width: WIDTH },
})
