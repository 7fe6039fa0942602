import { type ReactNode, useEffect, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { createMotion, Moving } from '../motion'
import { useTheme } from '../theme'
import { Backdrop } from './Backdrop'
import { Overlay } from './Overlay'
import { useDragToClose } from './useDragToClose'

interface SlideUpSheetProps {
  visible: boolean
  /** A tap beside the sheet and the back request call it. */
  onClose: () => void
  /** The sheet has left the screen. */
  onClosed?: () => void
  /** Height above the bottom inset. */
  snapHeight?: number
  maxWidth?: number
  backdropColor?: string
  backdropOpacity?: number
  /** Lies behind the contents and fills the sheet. */
  backgroundNode?: ReactNode
  style?: StyleProp<ViewStyle>
  /** Its handle can be pulled down to close it. */
  isDraggable?: boolean
  /** What a screen reader says when it opens. */
  label: string
  children?: ReactNode
}

const OPEN_MS = 240
const CLOSE_MS = 200

export function SlideUpSheet({
  visible,
  onClose,
  onClosed,
  snapHeight,
  maxWidth,
  backdropColor,
  backdropOpacity = 0.5,
  backgroundNode,
  isDraggable = false,
  style,
  label,
  children,
}: SlideUpSheetProps) {
  const { colors, spacing, borderRadius } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const window = useWindowDimensions()
  const height = (snapHeight ?? Math.round(window.height * 0.6)) + bottom
  const [isShown, setShown] = useState(visible)
  const [slide] = useState(() => createMotion({ y: height }))
  const [dim] = useState(() => createMotion({ opacity: 0 }))
  const closed = useRef(onClosed)
  const drag = useDragToClose(slide, visible, onClose)
  if (visible && !isShown) setShown(true)

  useEffect(() => {
    closed.current = onClosed
  })
  useEffect(() => {
    if (!isShown) return
    void dim.to({ opacity: visible ? backdropOpacity : 0 }, visible ? OPEN_MS : CLOSE_MS)
    void slide.to({ y: visible ? 0 : height }, visible ? OPEN_MS : CLOSE_MS).then(arrived => {
      if (visible || !arrived) return
      setShown(false)
      closed.current?.()
    })
  }, [visible, isShown, height, backdropOpacity, slide, dim])

  return (
    <Overlay visible={isShown} fades={false} onRequestClose={onClose} role="dialog" label={label}>
      <Moving by={dim} style={[StyleSheet.absoluteFill, !visible && styles.untouchable]}>
        <Backdrop color={backdropColor ?? colors.background.overlay} onPress={onClose} />
      </Moving>
      <Moving
        by={slide}
        style={[
          styles.sheet,
          {
            height,
            maxWidth,
            paddingBottom: bottom,
            backgroundColor: colors.chrome.playerBackground,
            borderTopLeftRadius: borderRadius['2xl'],
            borderTopRightRadius: borderRadius['2xl'],
          },
          style,
        ]}
      >
        {backgroundNode && (
          <View style={[StyleSheet.absoluteFill, styles.untouchable]}>{backgroundNode}</View>
        )}
        <View
          {...(isDraggable && drag)}
          style={[styles.grip, { paddingTop: spacing.md, paddingBottom: spacing.sm }]}
        >
          <View style={[styles.handle, { backgroundColor: colors.border.primary }]} />
        </View>
        <View style={styles.contents}>{children}</View>
      </Moving>
    </Overlay>
  )
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  sheet: { marginTop: 'auto', width: '100%', alignSelf: 'center', overflow: 'hidden' },
  grip: { userSelect: 'none' } as ViewStyle,
  handle: { width: 40, height: 4, borderRadius: 2, alignSelf: 'center' },
  contents: { flex: 1 },
})
