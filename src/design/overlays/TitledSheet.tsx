import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Control } from '../kit/Control'
import { ThemedText } from '../primitives/ThemedText'
import { useTheme } from '../theme'
import { SlideUpSheet } from './SlideUpSheet'

interface TitledSheetProps {
  visible: boolean
  title: string
  onClose: () => void
  /** The sheet has left the screen. */
  onClosed?: () => void
  /** The button at the left. It closes the sheet unless it does something else, and so does the one at the right. */
  cancel?: string
  onCancel?: () => void
  done?: string
  onDone?: () => void
  children: ReactNode
}

const SHARE = 0.85

/** The first design's sheet: its title stands between two buttons. */
export function TitledSheet({
  visible,
  title,
  onClose,
  onClosed,
  cancel = 'Cancel',
  onCancel = onClose,
  done = 'Done',
  onDone = onClose,
  children,
}: TitledSheetProps) {
  const { colors, spacing } = useTheme()
  const { height } = useWindowDimensions()
  return (
    <SlideUpSheet
      visible={visible}
      onClose={onClose}
      onClosed={onClosed}
      snapHeight={Math.round(SHARE * height)}
      label={title}
    >
      <View style={[styles.bar, { padding: spacing.lg }]}>
        <Control onPress={onCancel} style={styles.side}>
          <ThemedText font="body" variant="secondary">
            {cancel}
          </ThemedText>
        </Control>
        <ThemedText role="heading" aria-level={2} font="heading" weight="semibold" size="lg">
          {title}
        </ThemedText>
        <Control onPress={onDone} style={[styles.side, styles.right]}>
          <ThemedText font="body" weight="semibold" style={{ color: colors.status.success }}>
            {done}
          </ThemedText>
        </Control>
      </View>
      {children}
    </SlideUpSheet>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  side: { minWidth: 60 },
  right: { alignItems: 'flex-end' },
})
