import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { spacing, ThemedText } from '@/design'

interface EditorTitleProps {
  children: string
  /** Editors in the makers' console stand below its own heading. */
  level?: 1 | 2
  /** Stands behind the title. */
  badge?: ReactNode
}

/** What is being edited. */
export const EditorTitle = ({ children, level = 2, badge }: EditorTitleProps) => (
  <View style={[styles.row, level === 1 && styles.centred]}>
    <ThemedText
      role="heading"
      aria-level={level}
      font="heading"
      weight="semibold"
      size="2xl"
      numberOfLines={1}
      style={styles.title}
    >
      {children}
    </ThemedText>
    {badge}
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.lg,
    paddingHorizontal: spacing.xxl,
    paddingVertical: spacing.lg,
  },
  centred: { justifyContent: 'center' }, // like every screen's title
  title: { flexShrink: 1 },
})
