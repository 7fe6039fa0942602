import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { V2Gradient } from '../gradient/V2Gradient'
import { radii } from '../layout'
import { rgbaOf, useDesignTokens } from '../tokens'
import { ThemedTextV2, type ThemedTextV2Props } from '../type/ThemedTextV2'
import { Control, type ControlProps } from './Control'
import { Sheen } from './Sheen'

interface GemButtonProps extends Pick<ControlProps, 'label' | 'disabled'> {
  title?: string
  subtitle?: string
  onPress?: () => void
  /** In place of title and subtitle. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  gemStyle?: StyleProp<ViewStyle>
  glow?: boolean
}

/** The second design's main call to action. */
export function GemButton({
  title,
  subtitle,
  onPress,
  children,
  style,
  contentStyle,
  gemStyle,
  glow = true,
  ...control
}: GemButtonProps) {
  const { cta, light } = useDesignTokens()
  const { borderRadius = radii.gem } = StyleSheet.flatten(gemStyle) ?? {}
  return (
    <Control
      {...control}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        glow && { boxShadow: `0 0 18px ${rgbaOf(cta.accentBright, 0.55)}` },
        pressed && styles.pressed,
        style,
      ]}
    >
      <View style={[styles.gem, gemStyle]}>
        <V2Gradient css={cta.gemGradient} style={StyleSheet.absoluteFill} />
        <Sheen height="50%" />
        <View style={[styles.rim, { borderColor: light.specular, borderRadius }]} />
        <View style={[styles.content, contentStyle]}>
          {children ?? (
            <>
              <GemText size="xl" style={styles.title}>
                {title}
              </GemText>
              {subtitle ? (
                <ThemedTextV2
                  font="display"
                  weight="semibold"
                  size="md"
                  style={[styles.subtitle, { color: cta.textOnAccentSecondary }]}
                >
                  {subtitle}
                </ThemedTextV2>
              ) : null}
            </>
          )}
        </View>
      </View>
    </Control>
  )
}

/** Letters that can be read on the gem. */
export function GemText({ style, ...text }: Omit<ThemedTextV2Props, 'font' | 'variant' | 'weight'>) {
  const { textOnAccent } = useDesignTokens().cta
  return <ThemedTextV2 {...text} font="display" weight="bold" style={[{ color: textOnAccent }, style]} />
}

const styles = StyleSheet.create({
  button: { borderRadius: radii.gem },
  pressed: { opacity: 0.92, transform: [{ scale: 0.99 }] },
  gem: {
    borderRadius: radii.gem,
    overflow: 'hidden',
    paddingVertical: 25,
    paddingHorizontal: 29,
  },
  // Lies on the gold: a border of the gem's own would let the page shine through.
  rim: { position: 'absolute', inset: 0, borderWidth: 1, pointerEvents: 'none' },
  content: { alignItems: 'center' },
  title: { textAlign: 'center', letterSpacing: 0.2 },
  subtitle: { textAlign: 'center', marginTop: 4 },
})
