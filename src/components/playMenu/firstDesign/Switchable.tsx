import type { ReactElement, ReactNode } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { Control, ThemedText, useTheme } from '@/design'

interface Props {
  /** In place of the children, which keep their room; null shows them. */
  notice: ReactElement | null
  /** Of a notice that can be tapped. */
  onPress?: () => void
  children: ReactNode
}

/** Part of a card that gives way to a notice while it is switched off. */
export function Switchable({ notice, onPress, children }: Props) {
  const { borderRadius, colors, spacing } = useTheme()
  const box: ViewStyle = {
    padding: spacing.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.background.surfaceElevated,
  }
  return (
    <View style={notice ? styles.tall : null}>
      <View style={notice ? unseen : null} aria-hidden={notice !== null}>
        {children}
      </View>
      {notice && (
        <View style={styles.cover}>
          {onPress ? (
            <Control onPress={onPress} style={({ pressed }) => [box, { opacity: pressed ? 0.7 : 1 }]}>
              {notice}
            </Control>
          ) : (
            <View style={box}>{notice}</View>
          )}
        </View>
      )}
    </View>
  )
}

/** "Word list is turned OFF", and what may follow. */
export function OffText({ what, more }: { what: string; more: ReactNode }) {
  return (
    <ThemedText font="body" style={styles.text}>
      {what}
      <Off />
      {more}
    </ThemedText>
  )
}

export const Off = () => (
  <ThemedText font="body" weight="bold">
    OFF
  </ThemedText>
)

/** Out of sight and out of the keyboard's way, which browsers need to be told apart. */
const unseen = { opacity: 0, pointerEvents: 'none', visibility: 'hidden' } as ViewStyle

const styles = StyleSheet.create({
  tall: { minHeight: 90 }, // three lines of notice
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  text: { textAlign: 'center' },
})
