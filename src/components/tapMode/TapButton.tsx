/*
 * Draws one round icon button whose look depends on the design in use and on whether it is the
 * main one. The caller decides icon, caption and state; the button only maps them to colours,
 * sizes and a spoken label.
 */
import { StyleSheet, View } from 'react-native'
import { AppIcon, Control, type IconName, rgbaOf, ThemedTextV2, useDesignTokens } from '@/design'

interface Props {
  icon: IconName
  /** Says what it does where there is no caption. */
  label?: string
  caption?: string
  /** Keeps the caption for screen readers. */
  isBare?: boolean
  /** The one that starts and stops the clock. */
  isMain?: boolean
  disabled: boolean
  onPress: () => void
}

const GO = 'rgb(16, 185, 129)'
const HALT = 'rgba(234, 179, 8, 0.5)'

/** A round button with its caption below. */
export function TapButton(props: Props) {
  // The caption defaults to a space, not to nothing, so a button without one still renders a
  // caption line like its neighbours.
  const { icon, caption = ' ', isBare = false, isMain = false, disabled, onPress } = props
  // A second step because this default needs caption and isBare. A bare button takes its hidden
  // caption as label unless one is given.
  const { label = isBare ? caption : undefined } = props
  const { name, surface, text } = useDesignTokens()
  const isV2 = name === 'v2'
  const plain = isV2 ? undefined : { borderWidth: 1, borderColor: surface.cardBorder }
  // In v2 the fill is the same whatever the icon; otherwise the pause icon selects HALT and any
  // other icon GO.
  const main = { backgroundColor: isV2 ? rgbaOf(text.primary, 0.22) : icon === 'pause' ? HALT : GO }
  return (
    <Control
      label={label}
      disabled={disabled}
      onPress={onPress}
      gap={{ x: 0 }}
      style={({ pressed }) => [styles.button, { opacity: disabled ? 0.4 : pressed ? 0.7 : 1 }]}
    >
      <View style={[styles.circle, isMain ? main : plain]}>
        <AppIcon name={icon} size={isMain ? 26 : 22} color={text.primary} />
      </View>
      {!isBare && (
        <ThemedTextV2 variant="secondary" size="caption" style={styles.caption}>
          {caption}
        </ThemedTextV2>
      )}
    </Control>
  )
}

const styles = StyleSheet.create({
  button: { flex: 1, alignItems: 'center', gap: 4 },
  circle: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  caption: { textAlign: 'center' },
})
