import { useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import {
  createMotion,
  FADE,
  FadingLine,
  type Motion,
  Moving,
  repeat,
  ThemedTextV2,
  useReducedMotion,
} from '@/design'

interface Props {
  lines: readonly { text: string; style?: StyleProp<TextStyle> }[]
  startDelay?: number
  endHold?: number
  pxPerSec?: number
}

const LEAST_SCROLL_MS = 1500
const RETURN_MS = 400
const REST_MS = 800

/** Lines of text that scroll sideways, one after the other, where they are too long. */
export function MarqueeBlock(props: Props) {
  return <Lines key={props.lines.map(({ text }) => text).join('\n')} {...props} />
}

function Lines({ lines, startDelay = 1500, endHold = 1200, pxPerSec = 30 }: Props) {
  const isStill = useReducedMotion()
  const [blockWidth, setBlockWidth] = useState(0)
  const [widths, setWidths] = useState<readonly number[]>(() => lines.map(() => 0))
  const [motions] = useState(() => lines.map(() => createMotion()))

  useEffect(() => {
    const moving = motions.flatMap((motion, index) => {
      const overflow = (widths[index] ?? 0) - blockWidth
      return overflow > 0 ? [{ motion, overflow: overflow + FADE }] : [] // its end stands clear
    })
    if (blockWidth === 0 || moving.length === 0 || isStill) return
    const pause = createMotion()
    let isOn = true

    const scroll = async (motion: Motion, overflow: number) =>
      (await motion.to({ x: -overflow }, Math.max(LEAST_SCROLL_MS, (1000 * overflow) / pxPerSec))) &&
      pause.hold(endHold)

    void repeat(async () => {
      if (!(await pause.hold(startDelay))) return false
      for (const { motion, overflow } of moving) if (!isOn || !(await scroll(motion, overflow))) return false
      const returned = await Promise.all(moving.map(({ motion }) => motion.to({ x: 0 }, RETURN_MS)))
      return isOn && returned.every(Boolean) && pause.hold(REST_MS)
    })
    return () => {
      isOn = false
      pause.stop()
      for (const { motion } of moving) motion.set({ x: 0 })
    }
  }, [blockWidth, widths, motions, isStill, startDelay, endHold, pxPerSec])

  return (
    <View onLayout={event => setBlockWidth(event.nativeEvent.layout.width)}>
      {lines.map(({ text, style }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: other lines are another block
        <FadingLine key={index} isTooLong={blockWidth > 0 && (widths[index] ?? 0) > blockWidth}>
          <Moving by={motions[index] as Motion} style={styles.unbounded}>
            <ThemedTextV2
              verbatim
              numberOfLines={1}
              style={style}
              onLayout={({ nativeEvent }) =>
                setWidths(held =>
                  held.map((width, at) => (at === index ? Math.ceil(nativeEvent.layout.width) : width)),
                )
              }
            >
              {text}
            </ThemedTextV2>
          </Moving>
        </FadingLine>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // Wide enough for any title, so that the text stands on one line and tells its full width.
  unbounded: { width: 4000, flexDirection: 'row' },
})
