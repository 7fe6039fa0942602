import type { ReactElement, ReactNode } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { Control, Inert, ThemedText, useTheme } from '@/design'

interface Props {
  /** Stands over the children, which keep their room; null shows them. */
  notice: ReactElement | null
  /** Of a notice that can be tapped. */
  onPress?: () => void
  /** Leaves the children in sight; they themselves hide what does not belong there. */
  isSeenBehind?: boolean
  children: ReactNode
}

/** Part of a card that gives way to a notice while it is switched off. */
export function Switchable({ notice, onPress, isSeenBehind, children }: Props) {
  const { borderRadius, colors, spacing } = useTheme()
  const box: ViewStyle = {
    padding: spacing.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: isSeenBehind ? colors.chrome.playerBackground : colors.background.surfaceElevated,
  }
  return (
    <View style={notice ? styles.tall : null}>
      <Inert isOn={notice !== null} style={notice && !isSeenBehind && styles.unseen}>
        {children}
      </Inert>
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

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  tall: { minHeight: 90 }, // three lines of notice
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  text: { textAlign: 'center' },
})
