/*
 * Shows one item under a header, with the list it came from in a pane at its left when the window
 * is wider than a phone's. The header takes whatever props the screen does not use itself. The
 * item's pane either scrolls or is a plain filling view, and both end in the same bottom padding.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ScreenHeader, ScrollView, useResponsiveLayout, useTheme } from '@/design'
import type { ScreenTemplateProps } from './FormScreen'

interface DetailScreenProps extends ScreenTemplateProps {
  /** The list that the item is from; wide windows show it beside the item. */
  master?: ReactNode
}

/** One item in depth. */
export function DetailScreen({ master, children, scroll = true, style, ...header }: DetailScreenProps) {
  const { borderWidth, colors, spacing } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const { breakpoint } = useResponsiveLayout()
  // The device's inset is added to the design's own space, so the end of the content stays clear
  // of the bottom edge even where the inset is 0.
  const paddingBottom = bottom + spacing.xl
  return (
    <View style={[styles.fill, style]}>
      <ScreenHeader {...header} />
      <View style={styles.panes}>
        {master && breakpoint !== 'phone' ? (
          <View
            style={{
              width: 320,
              borderRightWidth: borderWidth.thin,
              borderRightColor: colors.border.primary,
            }}
          >
            {master}
          </View>
        ) : null}
        {scroll ? (
          <ScrollView style={styles.fill} contentContainerStyle={{ paddingBottom }}>
            {children}
          </ScrollView>
        ) : (
          <View style={[styles.fill, { paddingBottom }]}>{children}</View>
        )}
      </View>
    </View>
  )
}

/**
 * The master pane has a fixed width of 320, and fill gives the item what is left of the row.
 */
const styles = StyleSheet.create({ fill: { flex: 1 }, panes: { flex: 1, flexDirection: 'row' } })
