import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useToTheEdges } from '../clearSides'
import { AppIcon } from '../icons/AppIcon'
import { useTextScale } from '../textScale'
import { Control } from './Control'

export interface ScreenHeaderProps {
  title?: string
  onBack?: () => void
  hideBack?: boolean
  trailing?: ReactNode
  style?: StyleProp<ViewStyle>
}

interface Props extends Omit<ScreenHeaderProps, 'title'> {
  heading: ReactNode
  iconColor: string
  borderColor: string
  borderWidth: number
  paddingX: number
  paddingY: number
  /** Centres the heading on the screen, however wide the trailing item is. */
  centerTitle?: boolean
}

/** The top row of a screen in both designs. */
export function HeaderRow({ heading, onBack, hideBack, trailing, centerTitle, style, ...look }: Props) {
  const { paddingX, paddingY, borderColor, borderWidth, iconColor } = look
  const paddingTop = useSafeAreaInsets().top + paddingY
  const toTheEdges = useToTheEdges(paddingX)
  const textScale = useTextScale()
  const row = { paddingTop, paddingBottom: paddingY, borderColor }
  const minHeight = paddingTop + paddingY + LINE * textScale
  return (
    <View
      style={[
        styles.row,
        row,
        textScale > 1 && { minHeight },
        toTheEdges,
        { borderBottomWidth: borderWidth },
        style,
      ]}
    >
      {onBack && !hideBack ? (
        <Control label="Back" onPress={onBack}>
          <AppIcon name="back" size={24} color={iconColor} />
        </Control>
      ) : (
        <View style={styles.empty} />
      )}
      {centerTitle ? (
        <View style={[styles.centred, { top: paddingTop, bottom: paddingY }]}>{heading}</View>
      ) : (
        heading
      )}
      {trailing ?? <View style={styles.empty} />}
    </View>
  )
}

/** A title in the centre does not hold the row open by itself. */
const LINE = 28

const styles = StyleSheet.create({
  // Above the content, whose scroll view would cut the touch boxes off.
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', zIndex: 1 },
  empty: { width: 24 },
  centred: {
    position: 'absolute',
    left: 56,
    right: 56,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
