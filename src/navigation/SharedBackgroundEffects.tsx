import { StyleSheet, View } from 'react-native'
import {
  asDecoration,
  FloatingRings,
  LightSweep,
  Moving,
  PulsingGlows,
  ScreenBackground,
  ScreenBackgroundV2,
  StarTwinkle,
  useBackgroundEffects,
  useDesignTokens,
} from '@/design'

/** The one background behind every screen. */
export function SharedBackgroundEffects() {
  const { effectsOpacity, active } = useBackgroundEffects()
  const Background = useDesignTokens().name === 'v2' ? ScreenBackgroundV2 : ScreenBackground
  return (
    <View aria-hidden style={styles.layer}>
      <Background style={StyleSheet.absoluteFill} />
      <Moving by={effectsOpacity} style={StyleSheet.absoluteFill}>
        {active && (
          <View {...asDecoration} style={StyleSheet.absoluteFill}>
            <FloatingRings />
            <LightSweep />
            <PulsingGlows />
            <StarTwinkle />
          </View>
        )}
      </Moving>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
})
