import { type ReactNode, useRef, useState } from 'react'
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { Backdrop } from './Backdrop'
import { Overlay } from './Overlay'
import { type Box, type Placing, placeBox } from './placeBox'
import { useCloseOnResize } from './useCloseOnResize'

/** The box of a control in the window, measured when something opens beside it. */
export function useAnchor() {
  const ref = useRef<View>(null)
  const [anchor, setAnchor] = useState<Box>({ x: 0, y: 0, width: 0, height: 0 })
  const measure = (then: (box: Box) => void) => {
    if (!ref.current) return then(anchor)
    ref.current.measureInWindow((x, y, width, height) => {
      const box = { x, y, width, height }
      setAnchor(box)
      then(box)
    })
  }
  return { ref, anchor, measure }
}

interface BoxProps extends Omit<Placing, 'size' | 'window'> {
  width: number
  style?: StyleProp<ViewStyle>
  /** Given the most height that the box may take. */
  children: (maxHeight: number) => ReactNode
}

interface PopoverProps extends BoxProps {
  visible: boolean
  /** A tap outside and the back request call it. */
  onClose: () => void
  label?: string
  /** A colour that lies over everything behind the box. */
  dim?: string
}

/** A box beside its anchor, always whole inside the window. Its contents are made when it opens. */
export function Popover({ visible, onClose, label, dim, ...box }: PopoverProps) {
  useCloseOnResize(visible, onClose)
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label={label}>
      <Backdrop color={dim} onPress={onClose} />
      <PlacedBox {...box} />
    </Overlay>
  )
}

function PlacedBox({ style, children, ...placing }: BoxProps) {
  const window = useWindowDimensions()
  const [height, setHeight] = useState<number | null>(null)
  const { left, top, width, maxHeight } = placeBox({
    ...placing,
    window,
    size: { width: placing.width, height: height ?? 0 },
  })
  return (
    <View
      onLayout={event => setHeight(event.nativeEvent.layout.height)}
      style={[{ position: 'absolute', left, top, width, maxHeight, opacity: height === null ? 0 : 1 }, style]}
    >
      {children(maxHeight)}
    </View>
  )
}
