import type { ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  AppIcon,
  CardSurfaceV2,
  DesignGate,
  SettingsRow,
  ThemedTextV2,
  ToggleV2,
  useDesignTokens,
  useTheme,
} from '@/design'

interface SwitchTrailing {
  kind: 'toggle'
  value: boolean
  onValueChange: (value: boolean) => void
}

interface SettingRowProps {
  label: string
  description?: string
  /** A switch, a short text or a badge. A row that can be pressed has a chevron otherwise. */
  trailing?: SwitchTrailing | string | ReactElement
  onPress?: () => void
  disabled?: boolean
}

/** One setting on a card of its own. */
export const SettingRow = (props: SettingRowProps) => (
  <DesignGate v1={SettingRowV1} v2={SettingsRowV2} {...props} />
)

function SettingRowV1(props: SettingRowProps) {
  const { colors, borderRadius } = useTheme()
  return (
    <View
      style={[
        styles.clip,
        { borderRadius: borderRadius.lg, backgroundColor: colors.background.surfaceElevated },
      ]}
    >
      <SettingsRow {...props} />
    </View>
  )
}

function SettingsRowV2({ label, description, trailing, onPress, disabled = false }: SettingRowProps) {
  return (
    <CardSurfaceV2
      role="link"
      onPress={disabled ? undefined : onPress}
      style={[styles.row, disabled && styles.disabled]}
    >
      <View style={styles.text}>
        <ThemedTextV2 weight="semibold" size="md">
          {label}
        </ThemedTextV2>
        {description ? (
          <ThemedTextV2 variant="secondary" style={styles.description}>
            {description}
          </ThemedTextV2>
        ) : null}
      </View>
      <Trailing label={label} trailing={trailing} />
    </CardSurfaceV2>
  )
}

function Trailing({ label, trailing }: Pick<SettingRowProps, 'label' | 'trailing'>) {
  const { text } = useDesignTokens()
  if (trailing === undefined) return <AppIcon name="chevronRight" size={20} color={text.secondary} />
  if (typeof trailing === 'string') return <ThemedTextV2 variant="secondary">{trailing}</ThemedTextV2>
  if (!('kind' in trailing)) return trailing
  const { value, onValueChange } = trailing
  return <ToggleV2 label={label} value={value} onValueChange={onValueChange} />
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  // What does not fit beside the text stands below it.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  disabled: { opacity: 0.4 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 112, gap: 2 },
  description: { lineHeight: 18 },
})
