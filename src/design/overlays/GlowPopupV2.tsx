import { type ReactNode, useEffect, useState } from 'react'
import { Easing, StyleSheet, useWindowDimensions, View } from 'react-native'
import { V2Gradient } from '../gradient/V2Gradient'
import { ScrollView } from '../kit/ScrollView'
import { Sheen } from '../kit/Sheen'
import { radii } from '../layout'
import { createMotion, Moving, repeat, useReducedMotion } from '../motion'
import { rgbaOf, useDesignTokens } from '../tokens'
import { useMs } from '../useMs'
import { Backdrop } from './Backdrop'
import { Halo } from './Halo'
import { Overlay } from './Overlay'

interface GlowPopupV2Props {
  visible: boolean
  onClose: () => void
  children?: ReactNode
  maxWidth?: number
  /** A breathing halo and two lights that circle behind the card. */
  glowAnimated?: boolean
  /** What a screen reader says when it opens. */
  label: string
}

/** The second design's popup. Its owner decides when it closes. */
export function GlowPopupV2(props: GlowPopupV2Props) {
  const ms = useMs()
  const { visible, onClose, children, maxWidth = ms(340), glowAnimated = false, label } = props
  const { cta, screen } = useDesignTokens()
  const window = useWindowDimensions()
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label={label}>
      <Backdrop color={rgbaOf(screen.scrim, 0.9)} onPress={onClose} />
      <View style={styles.centre}>
        <View style={[styles.wrapper, { maxWidth }]}>
          <Glow isAnimated={glowAnimated} runs={glowAnimated && visible} />
          <View style={[styles.card, { borderColor: cta.accentBright }]}>
            <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
            <Sheen height="40%" />
            <ScrollView style={{ maxHeight: window.height - 2 * MARGIN }}>{children}</ScrollView>
          </View>
        </View>
      </View>
    </Overlay>
  )
}

/** Kept free above and below a card that is higher than the window. */
const MARGIN = 32
/** One unit apart, so that the halo fades without visible steps. */
const HALO = Array.from({ length: 20 }, (_, index) => ({
  reach: 2 + index,
  alpha: 1 - (1 - 0.5 * (1 - index / 20) ** 1.8) ** 0.32,
}))
const SPOT_DISCS = [
  { size: 1, alpha: 0.16 },
  { size: 0.6, alpha: 0.4 },
  { size: 0.3, alpha: 0.95 },
]
const smooth = Easing.inOut(Easing.quad)
const DIM = { opacity: 0.75, scale: 1 }
const BRIGHT = { opacity: 1, scale: 1.06 }

function Glow({ isAnimated, runs }: { isAnimated: boolean; runs: boolean }) {
  const ms = useMs()
  const { cta } = useDesignTokens()
  const [pulse] = useState(() => createMotion())
  const [orbit] = useState(() => createMotion())
  const isStill = useReducedMotion()

  useEffect(() => {
    if (!runs || isStill) return
    pulse.set(DIM)
    void repeat(async () => (await pulse.to(BRIGHT, 1500, smooth)) && pulse.to(DIM, 1500, smooth))
    void repeat(() => {
      orbit.set({ turn: 0 })
      return orbit.to({ turn: 360 }, 4200, Easing.linear)
    })
    return () => {
      pulse.stop()
      orbit.stop()
    }
  }, [runs, isStill, pulse, orbit])

  const spot = ms(36)
  return (
    <>
      <Moving by={pulse} style={styles.glow}>
        <Halo layers={HALO} />
      </Moving>
      {isAnimated && !isStill && (
        <Moving by={orbit} style={styles.glow}>
          {(['top', 'bottom'] as const).map(edge => (
            <View
              key={edge}
              style={[styles.spot, { [edge]: -spot / 2, width: spot, height: spot, marginLeft: -spot / 2 }]}
            >
              {SPOT_DISCS.map(({ size, alpha }) => (
                <View
                  key={size}
                  style={{
                    position: 'absolute',
                    inset: (spot * (1 - size)) / 2,
                    borderRadius: spot,
                    backgroundColor: rgbaOf(cta.accentBright, alpha),
                  }}
                />
              ))}
            </View>
          ))}
        </Moving>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  wrapper: { width: '82%' },
  glow: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  spot: { position: 'absolute', left: '50%' },
  card: { borderRadius: radii.surface, borderWidth: 1.5, overflow: 'hidden' },
})
