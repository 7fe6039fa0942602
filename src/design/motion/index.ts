import { createElement } from 'react'
import { Animated } from 'react-native'
import { AT_REST, easeInOut } from './defaults'
import type { Curve, Motion, MovingProps, Pose } from './types'

export { useReducedMotion } from './reducedMotion'
export { repeat } from './repeat'
export type { Curve, Motion, Pose } from './types'

type Part = keyof Pose

class NativeMotion implements Motion {
  readonly values: Record<Part, Animated.Value>
  private running: Animated.CompositeAnimation | null = null

  constructor(pose: Pose) {
    const start = { ...AT_REST, ...pose }
    const parts = Object.keys(start) as Part[]
    this.values = Object.fromEntries(parts.map(part => [part, new Animated.Value(start[part])])) as Record<
      Part,
      Animated.Value
    >
  }

  set(pose: Pose) {
    this.stop()
    for (const [part, value] of Object.entries(pose)) this.values[part as Part].setValue(value)
  }

  to(pose: Pose, duration: number, easing: Curve = easeInOut) {
    return this.run(
      Animated.parallel(
        Object.entries(pose).map(([part, toValue]) =>
          Animated.timing(this.values[part as Part], { toValue, duration, easing, useNativeDriver: true }),
        ),
      ),
    )
  }

  hold(durationMs: number) {
    return this.run(Animated.delay(durationMs))
  }

  stop() {
    this.running?.stop()
    this.running = null
  }

  private run(animation: Animated.CompositeAnimation) {
    this.stop()
    this.running = animation
    return new Promise<boolean>(resolve => animation.start(({ finished }) => resolve(finished)))
  }
}

export const createMotion = (pose: Pose = {}): Motion => new NativeMotion(pose)

/** A view that stands where its motion says. */
export function Moving({ by, style, ...view }: MovingProps) {
  const { opacity, x, y, scale, stretch, turn } = (by as NativeMotion).values
  const rotate = turn.interpolate({ inputRange: [0, 360], outputRange: ['0deg', '360deg'] })
  const transform = [{ translateX: x }, { translateY: y }, { rotate }, { scale }, { scaleY: stretch }]
  return createElement(Animated.View, { ...view, style: [style, { opacity, transform }] })
}
