import { isValidElement, type ReactElement, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AppIcon, type IconName } from '../icons/AppIcon'
import { ThemedText } from '../primitives/ThemedText'
import { textOnPurple, useTheme } from '../theme'
import { Control, type ControlProps } from './Control'
import { Toggle } from './Toggle'

interface ToggleTrailing {
  kind: 'toggle'
  value: boolean
  onValueChange: (value: boolean) => void
}

interface SettingsRowProps {
  icon?: IconName | ReactElement
  label: string
  description?: string
  /** "chevron" (which is what it shows without one), "none", a switch, any other text or an element. */
  trailing?: ToggleTrailing | ReactElement | string | number
  onPress?: () => void
  role?: ControlProps['role']
  destructive?: boolean
  tint?: 'cta'
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

export function SettingsRow({
  icon,
  label,
  description,
  trailing,
  onPress,
  role,
  destructive,
  tint,
  disabled,
  style,
}: SettingsRowProps) {
  const { colors, spacing, opacity } = useTheme()
  const color = destructive ? textOnPurple.error : tint === 'cta' ? colors.brand.cta : colors.text.primary
  return (
    <View
      style={[
        styles.row,
        { paddingVertical: spacing.lg, paddingHorizontal: spacing.xl, gap: spacing.md },
        disabled && { opacity: opacity.disabled },
        style,
      ]}
    >
      {onPress && !disabled && (
        // Beside the contents instead of around them: a switch in the row stays a control of its own.
        <Control
          role={role}
          label={label}
          gap={{ x: 0, y: 0 }}
          onPress={onPress}
          android_ripple={{ color: colors.background.surface }}
          style={({ pressed }) => [
            StyleSheet.absoluteFill,
            pressed && { backgroundColor: colors.background.surface },
          ]}
        />
      )}
      {icon && (
        <View style={styles.icon}>
          {typeof icon === 'string' ? <AppIcon name={icon} size={22} color={color} /> : icon}
        </View>
      )}
      <View style={[styles.text, { gap: spacing.xs }]}>
        <ThemedText font="body" weight="medium" size="lg" style={{ color }}>
          {label}
        </ThemedText>
        {description ? (
          <ThemedText variant="muted" font="body" size="sm">
            {description}
          </ThemedText>
        ) : null}
      </View>
      <Trailing label={label}>{trailing}</Trailing>
    </View>
  )
}

function Trailing({
  label,
  children = 'chevron',
}: {
  label: string
  children: SettingsRowProps['trailing']
}): ReactNode {
  const { colors } = useTheme()
  if (children === 'none') return null
  if (isValidElement(children)) return children
  if (typeof children === 'object') {
    const { value, onValueChange } = children as ToggleTrailing
    return <Toggle label={label} value={value} onValueChange={onValueChange} />
  }
  return (
    <View style={styles.untouchable}>
      {children === 'chevron' ? (
        <AppIcon name="chevronRight" size={20} color={colors.text.muted} />
      ) : (
        <ThemedText variant="muted" font="body" size="md">
          {children}
        </ThemedText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 50 },
  icon: { width: 28, alignItems: 'center', pointerEvents: 'none' },
  text: { flex: 1, pointerEvents: 'none' },
  untouchable: { pointerEvents: 'none' },
})
