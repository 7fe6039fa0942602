import { Children, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { spacing } from '@/design'

interface FieldRowProps {
  children: ReactNode
  /** Fields narrower than this go below each other. */
  leastWidth?: number
}

/** Fields side by side, while there is room. */
export const FieldRow = ({ children, leastWidth = 280 }: FieldRowProps) => (
  <View style={styles.row}>
    {Children.map(Children.toArray(children), field => (
      <View style={[styles.field, { flexBasis: leastWidth }]}>{field}</View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  // Its buttons' touch boxes reach over what follows.
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.xxl, zIndex: 1 },
  field: { flexGrow: 1, flexShrink: 1, minWidth: 0 },
})
