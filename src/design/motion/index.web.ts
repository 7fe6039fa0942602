import { createElement, useCallback } from 'react'
import { View } from 'react-native'
import { clock } from '@/platform/clock'
import { AT_REST, easeInOut } from './defaults'
import type { Curve, Motion, MovingProps, Pose } from './types'

export { useReducedMotion } from './reducedMotion'
export { repeat } from './repeat'
export type { Curve, Motion, Pose } from './types'

/** Enough straight pieces for a curve to look smooth over half a minute. */
const CURVE_PIECES = 40
const cssCurves = new Map<Curve, string>()

function cssCurve(curve: Curve): string {
  let css = cssCurves.get(curve)
  if (!css) {
    const points = Array.from({ length: CURVE_PIECES + 1 }, (_, index) =>
      curve(index / CURVE_PIECES).toFixed(4),
    )
    css = `linear(${points.join()})`
    if (!CSS.supports('animation-timing-function', css)) css = 'ease-in-out'
    cssCurves.set(curve, css)
  }
  return css
}

type Look = Partial<Record<'opacity' | 'translate' | 'scale' | 'rotate', string>>

class WebMotion implements Motion {
  private node: HTMLElement | null = null
  private running: { cancel(): void } | null = null
  /** It then moves nothing, and does not end with its view. */
  private isWaiting = false
  private pose: Required<Pose>

  constructor(pose: Pose) {
    this.pose = { ...AT_REST, ...pose }
  }

  /** Called by the view that this moves. */
  attach(node: HTMLElement | null) {
    this.node = node
    if (node) Object.assign(node.style, this.look(this.pose))
    else if (!this.isWaiting) this.stop() // where it was does not matter any more, and asking would lay out the page
  }

  set(pose: Pose) {
    this.stop()
    this.pose = { ...this.pose, ...pose }
    if (this.node) Object.assign(this.node.style, this.look(pose))
  }

  async to(pose: Pose, durationMs: number, curve: Curve = easeInOut) {
    this.stop()
    this.pose = { ...this.pose, ...pose }
    const arrived = await this.run(this.look(pose), durationMs, curve)
    if (arrived) this.set(pose)
    return arrived
  }

  hold(durationMs: number) {
    this.stop()
    return this.wait(durationMs) // an animation would ask for every frame meanwhile
  }

  stop() {
    const { running, node } = this
    this.running = null
    if (running && node) {
      const { opacity, translate, scale, rotate } = getComputedStyle(node)
      Object.assign(node.style, { opacity, translate, scale, rotate })
    }
    running?.cancel()
  }

  private run(frame: Look, duration: number, curve?: Curve): Promise<boolean> {
    const { node } = this
    if (!node?.animate) return this.wait(duration)
    const easing = curve && cssCurve(curve)
    const animation = node.animate([frame], { duration, easing, fill: 'forwards' })
    this.running = animation
    this.isWaiting = false
    return new Promise(resolve => {
      animation.onfinish = () => resolve(true)
      animation.oncancel = () => resolve(false)
    })
  }

  /** Without a view to move, or where nothing can be animated, a movement still takes its time. */
  private wait(durationMs: number): Promise<boolean> {
    this.isWaiting = true
    return new Promise(resolve => {
      const stopTimer = clock.after(durationMs, () => resolve(true))
      this.running = {
        cancel() {
          stopTimer()
          resolve(false)
        },
      }
    })
  }

  /** Only what the pose names: the rest of an interrupted movement stays where it stopped. */
  private look(pose: Pose): Look {
    const css: Look = {}
    if (pose.opacity !== undefined) css.opacity = String(pose.opacity)
    if (pose.scale !== undefined || pose.stretch !== undefined) {
      css.scale = `${this.pose.scale} ${this.pose.scale * this.pose.stretch}`
    }
    if (pose.turn !== undefined) css.rotate = `${pose.turn}deg`
    if (pose.x !== undefined || pose.y !== undefined) css.translate = `${this.pose.x}px ${this.pose.y}px`
    return css
  }
}

export const createMotion = (pose: Pose = {}): Motion => new WebMotion(pose)

/** A view that stands where its motion says. */
export function Moving({ by, ...view }: MovingProps) {
  const attach = useCallback((node: unknown) => (by as WebMotion).attach(node as HTMLElement | null), [by])
  return createElement(View, { ...view, ref: attach })
}
