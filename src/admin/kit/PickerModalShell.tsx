/*
 * Shows a card in the middle of a dimmed overlay, with a heading and whatever the owner puts below
 * it. It never hides itself: a press on the backdrop and the overlay's own request to close both
 * call `onClose`, and the owner then has to change `visible`.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Backdrop, Overlay, ScrollView } from '@/design'
import { ConsoleText } from './ConsoleText'
import { consoleColors } from './colors'
import { DmsButton } from './toolbar'

interface PickerModalShellProps {
  visible: boolean
  onClose: () => void
  title: string
  maxWidth?: number
  children: ReactNode
}

/** The card in which something is chosen. What it shows starts afresh each time. */
export function PickerModalShell({
  visible,
  onClose,
  title,
  maxWidth = 420,
  children,
}: PickerModalShellProps) {
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label={title}>
      <Backdrop color="rgba(0,0,0,0.65)" onPress={onClose} />
      <View style={styles.centre}>
        <View style={[styles.card, { maxWidth }]}>
          <ScrollView contentContainerStyle={styles.content}>
            <ConsoleText role="heading" aria-level={2} weight="bold" size="lg">
              {title}
            </ConsoleText>
            {children}
          </ScrollView>
        </View>
      </View>
    </Overlay>
  )
}

interface PrimaryButtonProps {
  label: string
  onPress: () => void
  disabled?: boolean
}

/**
 * The style comes last and is not among the props, so these buttons all share one look.
 */
export const PrimaryButton = (props: PrimaryButtonProps) => <DmsButton {...props} style={styles.primary} />

/**
 * `centre` fills the overlay above the backdrop, and `box-none` lets presses beside the card
 * through to it; without that they would not close the dialog. The card takes the width there is
 * up to `maxWidth`: on a screen 360 wide, the padding of 16 on both sides leaves it 328.
 */
const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16, pointerEvents: 'box-none' },
  card: {
    width: '100%',
    maxHeight: '100%',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.bar,
  },
  content: { padding: 16, gap: 14 },
  primary: { alignItems: 'center', minHeight: 44, justifyContent: 'center' },
})
