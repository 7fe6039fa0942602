import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CardChevronV2, CardLinkV2, CardSurfaceV2, Control, ThemedTextV2 } from '@/design'

interface TextsProps {
  title: string
  subtitle?: string
}

function Texts({ title, subtitle }: TextsProps) {
  return (
    <View style={styles.texts}>
      <ThemedTextV2 weight="semibold" size="md">
        {title}
      </ThemedTextV2>
      {subtitle ? <ThemedTextV2 variant="secondary">{subtitle}</ThemedTextV2> : null}
    </View>
  )
}

/** Leads out of the app. */
export function LinkCard({
  onPress,
  children,
  ...texts
}: TextsProps & { onPress: () => void; children?: ReactNode }) {
  return (
    <CardSurfaceV2 role="link" onPress={onPress} style={styles.row}>
      <View style={styles.texts}>
        <Texts {...texts} />
        {children}
      </View>
      <CardLinkV2 />
    </CardSurfaceV2>
  )
}

interface ExpandableProps extends TextsProps {
  isOpen: boolean
  onPress: () => void
  /** Shows while it is open. */
  children: ReactNode
}

export function ExpandableCard({ isOpen, onPress, children, ...texts }: ExpandableProps) {
  return (
    <CardSurfaceV2 style={styles.card}>
      <Control aria-expanded={isOpen} onPress={onPress} gap={{ x: 0 }} style={styles.row}>
        <Texts {...texts} />
        <CardChevronV2 open={isOpen} />
      </Control>
      {isOpen && <View style={styles.content}>{children}</View>}
    </CardSurfaceV2>
  )
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  card: { gap: 10 },
  content: { gap: 10 },
})
