import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useResponsiveLayout } from '../window'

interface Props extends Pick<ViewStyle, 'paddingHorizontal' | 'paddingTop' | 'gap'> {
  children?: ReactNode
  scroll?: boolean
  /** Kept free above the bottom inset. */
  paddingBottom: number
}

const WIDEST = 640

/** The centred column below a screen's header, in both designs. */
export function FormColumn({ children, scroll = true, paddingBottom, ...look }: Props) {
  const { bottom } = useSafeAreaInsets()
  const { breakpoint } = useResponsiveLayout()
  const column: ViewStyle = {
    ...look,
    paddingBottom: bottom + paddingBottom,
    width: '100%',
    maxWidth: breakpoint === 'phone' ? undefined : WIDEST,
    alignSelf: 'center',
  }
  if (!scroll) return <View style={[column, styles.fill]}>{children}</View>
  return (
    <ScrollView style={styles.fill} contentContainerStyle={[column, styles.tall]}>
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 }, tall: { flexGrow: 1 } })
