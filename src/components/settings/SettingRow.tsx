/*
 * Draws one setting with its icon, its texts and what trails them. SettingRow derives the role
 * from the trailing prop and hands everything to the design in use. The first wraps SettingsRow in
 * a card; the second lays out the row itself and leaves the end of it to Trailing, which draws a
 * chevron, a toggle or the caller's own element.
 */
import type { ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  AppIcon,
  CardSurfaceV2,
  DesignGate,
  type IconName,
  SettingsRow,
  ThemedTextV2,
  ToggleV2,
  useDesignTokens,
} from '@/design'
import { CardV1 } from './Card'

interface SwitchTrailing {
  kind: 'toggle'
  value: boolean
  onValueChange: (value: boolean) => void
}

interface SettingRowProps {
  icon?: IconName
  label: string
  description?: string
  /** A switch, or whatever else shows the value. Without it the row leads to another page, and has a chevron. */
  trailing?: SwitchTrailing | ReactElement
  onPress?: () => void
  disabled?: boolean
}

/** One setting on a card of its own. */
export const SettingRow = (props: SettingRowProps) => (
  <DesignGate
    v1={SettingRowV1}
    v2={SettingsRowV2}
    role={props.trailing ? ('button' as const) : ('link' as const)}
    {...props}
  />
)

type RowProps = SettingRowProps & { role: 'button' | 'link' }

/**
 * The clip style takes away the card's padding, so that the row reaches the edges, and cuts off
 * what would stand over the rounded corners.
 */
const SettingRowV1 = (props: RowProps) => (
  <CardV1 style={styles.clip}>
    <SettingsRow {...props} />
  </CardV1>
)

function SettingsRowV2({ icon, label, description, trailing, onPress, disabled = false, role }: RowProps) {
  const { text } = useDesignTokens()
  // A disabled row stays in its place, dimmed, and gets no press handler.
  return (
    <CardSurfaceV2
      role={role}
      onPress={disabled ? undefined : onPress}
      style={[styles.row, disabled && styles.disabled]}
    >
      {icon && <AppIcon name={icon} size={22} color={text.primary} />}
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
  // This has to come first, because the in operator below throws on undefined.
  if (trailing === undefined) return <AppIcon name="chevronRight" size={20} color={text.secondary} />
  // A React element has no kind, so it is drawn as given; what is left is the switch.
  if (!('kind' in trailing)) return trailing
  const { value, onValueChange } = trailing
  return <ToggleV2 label={label} value={value} onValueChange={onValueChange} />
}

/**
 * The text counts as 112 wide when the row decides where to break, and then grows into the space
 * left. With a 22 icon, a 20 chevron and two gaps, one line needs 22 + 12 + 112 + 12 + 20 = 178.
 */
const styles = StyleSheet.create({
  clip: { overflow: 'hidden', paddingVertical: 0, paddingHorizontal: 0 },
  // What does not fit beside the text stands below it.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  disabled: { opacity: 0.4 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 112, gap: 2 },
  description: { lineHeight: 18 },
})
