/*
 * Draws a compact button whose fill and text colour both follow from its kind, and passes the
 * other control props through to Control.
 */
import { StyleSheet, Text } from 'react-native'
import { Control, type ControlProps } from '@/design'

/**
 * Fill and text colour stand together so that each pair can be judged for contrast. The kinds that
 * Props accepts are the keys of this table, so a new entry is at once a valid kind.
 */
const COLORS = {
  plain: { backgroundColor: '#E5E7EB', color: '#111827' },
  shortcut: { backgroundColor: '#1D4ED8', color: '#FFFFFF' },
  trigger: { backgroundColor: '#FACC15', color: '#1F1500' },
  danger: { backgroundColor: '#B91C1C', color: '#FFFFFF' },
  setting: { backgroundColor: '#374151', color: '#FFFFFF' },
} as const

/**
 * Children and style are left out because the button sets both itself.
 */
interface Props extends Omit<ControlProps, 'children' | 'style'> {
  title: string
  kind: keyof typeof COLORS
}

/** Of the developer's overlay, where they stand close. */
export function PanelButton({ title, kind, disabled, ...control }: Props) {
  // The disabled prop is taken out of the rest because it is needed twice: by Control, and for the
  // dimming that a press also causes.
  const { backgroundColor, color } = COLORS[kind]
  return (
    <Control
      {...control}
      disabled={disabled}
      gap={{ y: 8 }}
      style={({ pressed }) => [styles.button, { backgroundColor }, (pressed || disabled) && styles.dimmed]}
    >
      <Text style={[styles.title, { color }]}>{title}</Text>
    </Control>
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 10,
  },
  dimmed: { opacity: 0.6 },
  title: { fontFamily: 'Nunito-SemiBold', fontSize: 13, textAlign: 'center' },
})
