/*
 * Provides the parts of an area's toolbar: the bar, its title, a spacer and the buttons. The two
 * buttons for going to the trash and back are `DmsButton`s with a fixed label and colours, so
 * presses, dimming and spacing are settled in one place. None of them holds state; counts and
 * handlers come from the owner.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Control } from '@/design'
import { ConsoleText } from './ConsoleText'
import { consoleColors, DMS_TOOLBAR_COLORS } from './colors'

interface DmsToolbarProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** The bar at the top of an area: its title, then its buttons. */
export const DmsToolbar = ({ children, style }: DmsToolbarProps) => (
  <View style={[styles.bar, style]}>{children}</View>
)

/**
 * Grows into free width and shrinks when the buttons need it; a title that is too long is cut off
 * after one line.
 */
export function DmsToolbarTitle({ children, style }: { children: ReactNode; style?: StyleProp<TextStyle> }) {
  return (
    <ConsoleText
      role="heading"
      aria-level={2}
      weight="semibold"
      numberOfLines={1}
      style={[styles.title, style]}
    >
      {children}
    </ConsoleText>
  )
}

/**
 * Takes up free width, so that what follows it moves towards the end of the row.
 */
export const DmsToolbarSpacer = () => <View style={styles.spacer} />

interface DmsButtonProps {
  label: string
  onPress: () => void
  color?: string
  disabled?: boolean
  marginLeft?: number
  style?: StyleProp<ViewStyle>
}

export function DmsButton({
  label,
  onPress,
  color,
  disabled = false,
  marginLeft = 0,
  style,
}: DmsButtonProps) {
  // Being disabled outranks the caller's `color`. Since `style` is applied last below, a
  // background given there would outrank both.
  const backgroundColor = disabled ? DMS_TOOLBAR_COLORS.disabled : (color ?? DMS_TOOLBAR_COLORS.primary)
  return (
    <Control
      disabled={disabled}
      onPress={onPress}
      gap={{ x: 8 }}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor, opacity: pressed ? 0.8 : 1 },
        marginLeft !== 0 && { marginLeft },
        style,
      ]}
    >
      <ConsoleText weight="semibold" style={styles.label}>
        {label}
      </ConsoleText>
    </Control>
  )
}

interface ViewButtonProps {
  onPress: () => void
  marginLeft?: number
}

/**
 * With a count of 3 the label ends in "(3)" and the button takes the `trashActive` colour; with 0
 * the number is dropped and the colour is `trashEmpty`. It can be pressed either way. The margin
 * of 8 adds to the bar's gap of 8.
 */
export function DmsTrashButton({ count = 0, marginLeft = 8, onPress }: ViewButtonProps & { count?: number }) {
  const { trashActive, trashEmpty } = DMS_TOOLBAR_COLORS
  return (
    <DmsButton
      label={count > 0 ? `🗑 Trash (${count})` : '🗑 Trash'}
      color={count > 0 ? trashActive : trashEmpty}
      marginLeft={marginLeft}
      onPress={onPress}
    />
  )
}

/**
 * Label and colour stand after the spread props, so no caller can replace them.
 */
export const DmsBackToActiveButton = (props: ViewButtonProps) => (
  <DmsButton {...props} label="← Back to Active" color={DMS_TOOLBAR_COLORS.neutral} />
)

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    backgroundColor: consoleColors.bar,
    borderBottomWidth: 1,
    borderBottomColor: consoleColors.line,
    zIndex: 10, // drop-downs that open from it lie over the content
  },
  title: { flexGrow: 1, flexShrink: 1, fontSize: 18 },
  spacer: { flex: 1 },
  button: { paddingHorizontal: 12, paddingVertical: 10, borderRadius: 8 },
  label: { fontSize: 14 },
})
