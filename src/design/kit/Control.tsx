import type { ReactNode, Ref } from 'react'
import {
  type GestureResponderEvent,
  Platform,
  type PressableProps,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native'
import { swallow } from '../swallow'
import { holdKey } from './holdKey'
import { PressArea } from './PressArea'

export interface ControlProps extends Omit<PressableProps, 'children' | 'hitSlop' | 'style'> {
  /** What a screen reader says, where the control's own text does not say it. */
  label?: string
  /**
   * How far the next controls stand to the sides (x, or left and right) and above and below (y):
   * the touch boxes meet halfway.
   */
  gap?: { x?: number; left?: number; right?: number; y?: number }
  /** A key that is held presses it again and again, where each press is one small step. */
  repeats?: boolean
  /** Only a mouse hovers. */
  style?: StyleProp<ViewStyle> | ((state: { pressed: boolean; hovered?: boolean }) => StyleProp<ViewStyle>)
  ref?: Ref<View>
  children?: ReactNode | ((state: { pressed: boolean }) => ReactNode)
}

/** A finger's width. */
export const LEAST_TOUCH = 48

/**
 * What every control is made of: it has a role, takes the keyboard and is at least 48 by 48 to the touch.
 * Its own style must not clip, or the invisible touch box is cut off.
 */
export function Control({ label, gap, repeats, role = 'button', children, ...pressable }: ControlProps) {
  return (
    <PressArea
      aria-label={label}
      role={role}
      {...pressable}
      {...phoneStates(pressable)}
      {...(pressable.disabled && { style: whole(pressable.style) })}
      {...(role !== 'button' && missingKey)}
      {...(!repeats && onePress)}
      {...holdKey(pressable)}
    >
      {state => (
        <>
          <TouchBox gap={gap} />
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </PressArea>
  )
}

/** A phone's screen reader knows neither "pressed" nor "current". */
const phoneStates = (control: PressableProps & { 'aria-pressed'?: boolean; 'aria-current'?: boolean }) =>
  Platform.OS !== 'web' && {
    'aria-checked': control['aria-checked'] ?? control['aria-pressed'],
    'aria-selected': control['aria-selected'] ?? control['aria-current'],
  }

/** In the browser a Pressable that is switched off lets touches through to what lies behind it. */
const whole = (style: ControlProps['style']): ControlProps['style'] =>
  typeof style === 'function' ? state => [WHOLE, style(state)] : [WHOLE, style]
const WHOLE = { pointerEvents: 'auto' } as const

/** The browser's half of Pressable leaves out Enter on links, and the space bar on every other role but "button". */
const missingKey = Platform.OS === 'web' && {
  onKeyDown(event: KeyboardEvent & GestureResponderEvent) {
    const control = event.currentTarget as unknown as HTMLElement
    if (
      event.target !== event.currentTarget ||
      event.key !== (control.getAttribute('role') === 'link' ? 'Enter' : ' ')
    )
      return
    event.preventDefault()
    control.click()
  },
}

/** The key that is still held may have brought up this control, or moved it to where it was pressed. */
const onePress = Platform.OS === 'web' && {
  onKeyDownCapture(event: KeyboardEvent) {
    if (event.repeat && (event.key === 'Enter' || event.key === ' ')) swallow(event)
  },
}

/**
 * Takes the touches around a control. Where no neighbour limits it, it is centred and grows to the least size.
 */
export function TouchBox({ gap = {} }: { gap?: ControlProps['gap'] }) {
  const { left = gap.x, right = gap.x, y } = gap
  if (left === 0 && right === 0 && y === 0) return null // the control itself
  const box: ViewStyle = {
    position: 'absolute',
    ...(left === undefined || right === undefined
      ? { left: '50%', width: '100%', minWidth: LEAST_TOUCH }
      : { left: -left / 2, right: -right / 2 }),
    ...(y === undefined
      ? { top: '50%', height: '100%', minHeight: LEAST_TOUCH }
      : { top: -y / 2, bottom: -y / 2 }),
    transform: [
      { translateX: left === undefined || right === undefined ? '-50%' : 0 },
      { translateY: y === undefined ? '-50%' : 0 },
    ],
  }
  return <View style={box} />
}
