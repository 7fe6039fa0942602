import { createContext, type ReactNode, useContext, useRef } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useResponsiveLayout } from '../window'
import { ScrollView } from './ScrollView'

interface Props extends Pick<ViewStyle, 'paddingHorizontal' | 'paddingTop' | 'gap'> {
  children?: ReactNode
  scroll?: boolean
  /** Kept free above the bottom inset. */
  paddingBottom: number
}

const WIDEST = 640

const ROOM_ABOVE = 16

type KeepInSight = (view: View | null) => void
const InColumn = createContext<KeepInSight>(() => {})

/** How to bring a view's top back that has moved above the column's window. */
export const useKeepInSight = () => useContext(InColumn)

/** The centred column below a screen's header, in both designs. */
export function FormColumn({ children, scroll = true, paddingBottom, ...look }: Props) {
  const { bottom } = useSafeAreaInsets()
  const { breakpoint } = useResponsiveLayout()
  const scroller = useRef<ScrollView>(null)
  const start = useRef<View>(null)
  const keepInSight = useRef<KeepInSight>(view =>
    view?.measureInWindow((_x, top) =>
      start.current?.measureInWindow((_x, begin) =>
        scroller.current?.getNativeScrollRef()?.measureInWindow((_x, edge) => {
          if (top < edge) scroller.current?.scrollTo({ y: top - begin - ROOM_ABOVE, animated: false })
        }),
      ),
    ),
  )
  const column: ViewStyle = {
    ...look,
    paddingBottom: bottom + paddingBottom,
    width: '100%',
    maxWidth: breakpoint === 'phone' ? undefined : WIDEST,
    alignSelf: 'center',
  }
  if (!scroll) return <View style={[column, styles.fill]}>{children}</View>
  return (
    <ScrollView ref={scroller} style={styles.fill} contentContainerStyle={[column, styles.tall]}>
      <View ref={start} style={styles.start} />
      <InColumn value={keepInSight.current}>{children}</InColumn>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  tall: { flexGrow: 1 },
  start: { position: 'absolute', top: 0 },
})
