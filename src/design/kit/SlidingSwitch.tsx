import { type ReactNode, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { createMotion, Moving } from '../motion'
import { Control } from './Control'

export interface SwitchProps {
  /** What it switches, for a screen reader. */
  label: string
  value: boolean
  onValueChange?: (value: boolean) => void
  disabled?: boolean
  /** Multiplies every size. */
  scale?: number
}

interface Props extends SwitchProps {
  width: number
  height: number
  thumb: number
  inset: number
  offColor: string
  thumbColor: string
  disabledOpacity: number
  /** Lies over the track and comes up when the switch is on. */
  onLayer: ReactNode
}

const MOVE_MS = 180

/** The switch of both designs. It moves only when its owner passes the new value. */
export function SlidingSwitch({ label, value, onValueChange, disabled = false, scale = 1, ...look }: Props) {
  const [width, height, thumb, inset] = [look.width, look.height, look.thumb, look.inset].map(
    size => size * scale,
  ) as [number, number, number, number]
  const travel = width - thumb - 2 * inset
  const [slide] = useState(() => createMotion({ x: value ? travel : 0 }))
  const [glow] = useState(() => createMotion({ opacity: value ? 1 : 0 }))
  const shown = useRef(value)

  useEffect(() => {
    if (value === shown.current) return
    shown.current = value
    void slide.to({ x: value ? travel : 0 }, MOVE_MS)
    void glow.to({ opacity: value ? 1 : 0 }, MOVE_MS)
  }, [value, travel, slide, glow])

  return (
    <Control
      role="switch"
      label={label}
      aria-checked={value}
      disabled={disabled}
      onPress={() => onValueChange?.(!value)}
      style={({ pressed }) => ({ opacity: disabled ? look.disabledOpacity : pressed ? 0.85 : 1 })}
    >
      <View
        style={[
          styles.track,
          { width, height, borderRadius: height / 2, padding: inset, backgroundColor: look.offColor },
        ]}
      >
        <Moving by={glow} style={StyleSheet.absoluteFill}>
          {look.onLayer}
        </Moving>
        <Moving
          by={slide}
          style={[
            styles.thumb,
            { width: thumb, height: thumb, borderRadius: thumb / 2, backgroundColor: look.thumbColor },
          ]}
        />
      </View>
    </Control>
  )
}

const styles = StyleSheet.create({
  track: { justifyContent: 'center', overflow: 'hidden' },
  thumb: { boxShadow: '0 1px 2px rgba(0,0,0,0.2)' },
})
