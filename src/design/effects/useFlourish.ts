import { useEffect, useState } from 'react'
import { createMotion, type Motion, type Pose, repeat, useReducedMotion } from '../motion'

export const randomBetween = (least: number, most: number) => least + Math.random() * (most - least)

interface Flourish {
  start: Pose
  /** Where it stands for players who want less movement. */
  rest: Pose
  delayMs: number
  cycle: (motion: Motion) => Promise<boolean>
}

/** Repeats a movement for as long as the component is there. What it was first given stays in force. */
export function useFlourish(flourish: Flourish): Motion {
  const [{ start, rest, delayMs, cycle }] = useState(flourish)
  const [motion] = useState(() => createMotion(start))
  const isStill = useReducedMotion()
  useEffect(() => {
    if (isStill) return motion.set(rest)
    motion.set(start)
    void motion.hold(delayMs).then(isDue => {
      if (isDue) void repeat(() => cycle(motion))
    })
    return () => motion.stop()
  }, [motion, isStill, start, rest, delayMs, cycle])
  return motion
}
