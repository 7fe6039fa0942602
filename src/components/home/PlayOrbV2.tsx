/*
 * Draws the play button's disc and a soft light that can lie behind a control. Both take their
 * colours from the design tokens and paint them as radial gradients; neither handles presses.
 */
import { StyleSheet, View } from 'react-native'
import { AppIcon, asSurface, radialFill, rgbaOf, useDesignTokens } from '@/design'

/** The round play button in the middle of the home menu's shelf. */
export function PlayOrbV2({ size = 86, iconSize = 48 }: { size?: number; iconSize?: number }) {
  const { cta } = useDesignTokens()
  const fill = `radial-gradient(circle at 35% 30%, ${cta.accentLight} 0%, ${cta.accentDeep} 75%)`
  return (
    <View
      {...asSurface}
      style={[
        styles.orb,
        { width: size, height: size, borderRadius: size / 2, boxShadow: `0 6px 14px ${cta.orbShadow}` },
        radialFill(fill),
      ]}
    >
      <AppIcon name="play" size={iconSize} color={cta.iconOnAccent} />
    </View>
  )
}

/** Light around a control; it fades out towards its rim. */
export function Glow({ size, strength }: { size: number; strength: number }) {
  const { cta } = useDesignTokens()
  const at = (opacity: number) => rgbaOf(cta.accentBright, opacity)
  // A strength of 0.32 runs from 0.32 in the centre over 0.128 at 45% to 0 at 70%, so no edge
  // shows.
  const fill = `radial-gradient(circle, ${at(strength)} 0%, ${at(0.4 * strength)} 45%, ${at(0)} 70%)`
  return <View style={[styles.glow, { width: size, height: size }, radialFill(fill)]} />
}

/**
 * The glow takes no room in the layout and lets presses through to what it surrounds.
 */
const styles = StyleSheet.create({
  orb: { alignItems: 'center', justifyContent: 'center' },
  glow: { position: 'absolute', pointerEvents: 'none' },
})
